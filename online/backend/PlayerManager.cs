namespace TrovServer;

using HttpStatusCode = System.Net.HttpStatusCode;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The signed-in player's record, and those of others.</summary>
public sealed class PlayerManager
{
    /// <summary>
    /// Count the questions for the player's record: all, and up to the latest that has brought it. Those before it know the
    /// coins less well, or were asked for whoever was signed in before.
    /// </summary>
    int questions, answered;

    /// <summary>
    /// So many seconds later a question without an answer is asked again, before the player counts as gone: when a machine wakes,
    /// names are found a moment after the network, and a busy server is busy for a moment.
    /// </summary>
    static readonly double[] pauses = [2, 4, 8];

    /// <summary>Raised when the stored player's picture has come, or is known not to come.</summary>
    public event Action<Player?>? OnPlayerInfoUpdate;

    public Player? PlayerInfo { get; private set; }

    /// <summary>The player has signed out; answers still on their way belong to nobody.</summary>
    public void Forget()
    {
        answered = questions;
        PlayerInfo = null;
    }

    /// <summary>An answer may be on its way.</summary>
    public bool IsAsking => questions > answered;

    /// <summary>Calls back with the player, or with nothing when the backend knows nobody; not at all when it is known better.</summary>
    public void GetPlayerInfo(Action<Player?> playerCallback) => Ask(playerCallback, 0);

    void Ask(Action<Player?> playerCallback, int repeats)
    {
        int question = ++questions;
        WebRequest.Get(WebRequestData.GetUrl(RequestType.PLAYER_INFO), (text, refusal) =>
        {
            if (question <= answered) return;
            var reply = LenientJson.Read<PlayerResponse>(text);
            if (reply is null && !IsFinal(refusal) && repeats < pauses.Length)
            {
                World.Current.Persistent.Root.After(pauses[repeats], () =>
                {
                    if (question == questions && question > answered) Ask(playerCallback, repeats + 1);
                });
                return;
            }
            var player = Known(reply);
            // A younger answer may still come, and an open game needs the coins and the player's seat though none has.
            if (player is null && PlayerInfo is not null && (question < questions || GameManager.Instance?.CurrentGame is not null)) return;
            playerCallback(player);
            if (question <= answered) return;   // signed out on hearing of it
            if (player is not null) answered = question;
            SetPlayerInfo(player, null);
        }, WebRequestData.AuthorizationToken);
    }

    /// <summary>The backend itself has said no. Anything else may be better in a moment.</summary>
    static bool IsFinal(HttpStatusCode? refusal) => refusal is >= HttpStatusCode.BadRequest and < HttpStatusCode.InternalServerError
        and not (HttpStatusCode.RequestTimeout or HttpStatusCode.TooManyRequests);

    /// <summary>Without an id it is nobody, whatever else the answer says.</summary>
    static Player? Known(PlayerResponse? reply) => reply is { data.player: { userId.Length: > 0 } player } ? player : null;

    /// <summary>Calls back with the player and the picture; not at all when there is no such player.</summary>
    public void GetOtherPlayerInfo(string userId, Action<Player> otherPlayerCallback) =>
        WebRequest.Get(WebRequestData.GetUrl(RequestType.OTHER_PLAYER_INFO) + Uri.EscapeDataString(userId), text =>
        {
            if (Known(LenientJson.Read<PlayerResponse>(text)) is not { } player) return;
            WebRequest.GetSprite(player.pictureUrl, picture =>
            {
                player.playerPicture = picture;
                otherPlayerCallback(player);
            });
        }, WebRequestData.AuthorizationToken);

    public void SetPlayerInfo(Player? player, Action? OnComplete)
    {
        if (player is not null && player.pictureUrl == PlayerInfo?.pictureUrl) player.playerPicture ??= PlayerInfo.playerPicture;   // until it has come anew
        PlayerInfo = player;
        if (player is null)
        {
            OnComplete?.Invoke();
            return;
        }
        WebRequest.GetSprite(player.pictureUrl, picture =>
        {
            player.playerPicture = picture ?? player.playerPicture;
            if (PlayerInfo == player) OnPlayerInfoUpdate?.Invoke(player);
            OnComplete?.Invoke();
        });
    }
}
