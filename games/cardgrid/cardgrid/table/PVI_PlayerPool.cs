/*
 * Keeps the players' nodes hidden from waking until a game is handed over, then shows them and
 * gives each seat its picture, name and cards.
 */
namespace PavrikImproved;

using Zolo.Engine;

/// <summary>Seats the players and deals their hands.</summary>
public sealed class PVI_PlayerPool : Component
{
    /// <summary>In the order in which they play; seat 0 is the human.</summary>
    public required IReadOnlyList<PVI_Player> m_AllPlayers { get; init; }

    protected override void Awake()
    {
        foreach (var player in m_AllPlayers) player.Node.Active = false;
    }

    public void Initialize4Players(GridGame game)
    {
        foreach (var player in m_AllPlayers) player.Node.Active = true;
        PVM3Console.Out("PVM3PlayerPool", "Initialize4Players()");
        var profile = PVI_Profile.instance!;
        // One index serves both lists, so game.Seats must be in the same order and at least as
        // long; seat 0 gets the client's picture and name, later seats the opponent's.
        for (int seat = 0; seat < m_AllPlayers.Count; seat++)
        {
            var player = m_AllPlayers[seat];
            Log.Info("Yep! A " + seat);
            player.AddProfilePhoto(seat == 0 ? profile.ClientPic : profile.opponentPic);
            Log.Info("Yep! B " + seat);
            player.AddPlayerName(seat == 0 ? profile.ClientName : profile.opponentName);
            Log.Info("Yep! C " + seat);
            player.Add4Cards(game, game.Seats[seat]);
            Log.Info("Yep! D " + seat);
        }
    }
}
