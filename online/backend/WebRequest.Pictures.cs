namespace TrovServer;

using System.Runtime.CompilerServices;
using IdentityAndSocial;
using Zolo.Engine;
using Zolo.Online;

public static partial class WebRequest
{
    /// <summary>The address whose picture each image waits for.</summary>
    static readonly ConditionalWeakTable<Image, string> wanted = [];

    /// <summary>Fetches a picture; an empty address has none, and nobody is asked.</summary>
    public static void GetSprite(string url, Action<Picture?> spriteCallBack)
    {
        if (url.Length == 0)
        {
            spriteCallBack(null);
            return;
        }
        Fetch(() => PictureDownload.Get(url), (picture, problem) =>
        {
            if (problem is not null and not HttpRequestException { StatusCode: not null })   // with a status there is just no such picture
            {
                Log.Error("Error while fetching image from " + url);
                Log.Error(problem.Message);
            }
            spriteCallBack(picture);
        });
    }

    /// <summary>
    /// Shows a picture from the network, or from the disk when it was fetched before. If it can't be had, the image stays as
    /// it is; so it does when it has been given another address meanwhile.
    /// </summary>
    public static void SetSprite(string imageUrl, Image image, Action? OnEndAction)
    {
        wanted.AddOrUpdate(image, imageUrl);
        if (imageUrl.Length == 0)
        {
            OnEndAction?.Invoke();
            return;
        }
        Log.Info("Download has been started.");
        Fetch(() => PictureCache.Get(imageUrl), (picture, problem) =>
        {
            if (problem is null)
            {
                Log.Info("Download progress: 100");
                Log.Info("Download has been completed.");
            }
            if (picture is null) Log.Warning("Got error : " + (problem?.Message ?? "It is no picture."));
            else if (wanted.TryGetValue(image, out string? address) && address == imageUrl)
            {
                image.Art = picture;
                Log.Info("Image has been loaded.");
            }
            Log.Info("Operation has been finished.");
            OnEndAction?.Invoke();
        });
    }

    /// <summary>Gets a picture beside the game and answers on the main thread: with it, or with what went wrong. What isn't one answers with neither.</summary>
    static void Fetch(Func<byte[]> get, Action<Picture?, Exception?> answer)
    {
        var world = World.Current;
        var patience = TimeSpan.FromSeconds(OnlineSettings.Current.PictureSeconds);
        Task.Run(async () =>
        {
            Picture? picture = null;
            Exception? failure = null;
            try { picture = PictureDownload.Read(await Task.Run(get).WaitAsync(patience)); }
            catch (Exception problem) when (problem is HttpRequestException or IOException or TimeoutException or OperationCanceledException)
            {
                failure = problem;
            }
            world.Post(() => answer(picture, failure));
        });
    }

    // ---- given

    /// <summary>Forgets what was kept on the disk of one address, or everything when it is empty.</summary>
    public static void ClearSpriteCache(string imageUrl) => PictureCache.Clear(imageUrl);
}
