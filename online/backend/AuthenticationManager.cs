namespace TrovServer.Authentication;

using System.Security.Cryptography;
using IdentityAndSocial;
using Zolo.Engine;

public enum AuthType { NONE = 0, FACEBOOK = 1, GUEST = 2 }

/// <summary>Signs the player in at the game backend: as the person of a social network, or as the guest of this device.</summary>
public sealed class AuthenticationManager(ISocialLogin social)
{
    const string deviceKey = "TRSM_DeviceId";
    static readonly string[] permissions = ["public_profile", "email"];

    /// <summary>A guest's only credential: made once and kept. Never log it.</summary>
    static string DeviceId
    {
        get
        {
            string id = Preferences.GetText(deviceKey, "");
            if (id.Length > 0) return id;
            id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
            Preferences.SetText(deviceKey, id);
            Preferences.SaveAside();
            return id;
        }
    }

    public void Init()
    {
        if (social.IsInitialised) social.ActivateApp();
        else social.Initialise(social.ActivateApp, ShowGame);
    }

    /// <summary>Nobody plays behind the social network's own screens.</summary>
    static void ShowGame(bool isGameShown) => World.Current.TimeScale = isGameShown ? 1 : 0;

    /// <summary>Answers with the backend's reply, or with nothing when it let nobody in.</summary>
    public void StartAuthentication(AuthType authType, Action<AuthResponse?> startAuthenticationAction)
    {
        if (WebRequestData.FirebaseToken.Length == 0)
        {
            Log.Error("Firebase Token Not Found !!!");
            startAuthenticationAction(null);
            return;
        }
        var request = new AuthRequest { duId = DeviceId, firebaseToken = WebRequestData.FirebaseToken };
        if (authType == AuthType.GUEST) AuthenticationPlayer(request, startAuthenticationAction);
        if (authType != AuthType.FACEBOOK) return;
        AskForPerson(person =>
        {
            if (person is null)
            {
                startAuthenticationAction(null);
                return;
            }
            (request.name, request.fbId, request.email, request.pictureUrl) = (person.Name, person.Id, person.Email, person.PictureUrl);
            AuthenticationPlayer(request, startAuthenticationAction);
        });
    }

    void AskForPerson(Action<SocialPerson?> answer)
    {
        if (!social.IsInitialised) social.Initialise(() => LogIn(answer), ShowGame);
        else LogIn(answer);
    }

    void LogIn(Action<SocialPerson?> answer)
    {
        if (social.AccessToken is null) social.LogIn(permissions, _ => Ask());   // after a login that failed the question fails too
        else
        {
            Log.Info("Already logged in to facebook!");
            Ask();
        }

        void Ask() => social.AskForPerson((person, error) =>
        {
            answer(error is null ? person : null);
            if (error is not null) Log.Error(error);
        });
    }

    public void AuthenticationPlayer(AuthRequest requestData, Action<AuthResponse?> resultCallback)
    {
        string url = WebRequestData.GetUrl(RequestType.AUTHENTICATION);
        if (WebRequestData.BaseUrl.Length == 0)
        {
            Log.Error("Authentication Player     Request  Url or Data Null");
            resultCallback(null);
            return;
        }
        WebRequest.Post(url, Json.Write(requestData), text =>
        {
            var reply = LenientJson.Read<AuthResponse>(text);
            if (reply is null) Log.Error("Authorization Failed");
            else if (reply.data.token.Length == 0) Log.Error("Authorization Token Not Found ");
            else if (reply.data.player.userId.Length == 0) Log.Error("Authorization Player Not Found");
            else Log.Info("AuthenticationPlayer  :  " + reply.message.Replace(reply.data.token, "").Replace(requestData.duId, ""));
            resultCallback(reply is { data: { token.Length: > 0, player.userId.Length: > 0 } } ? reply : null);
        }, token: "");
    }

    public void Logout() => social.LogOut();
}
