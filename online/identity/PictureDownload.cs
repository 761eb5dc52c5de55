namespace IdentityAndSocial;

using SkiaSharp;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Fetches a player's picture from the network. What arrives is foreign: its kind, length and size are limited.</summary>
static class PictureDownload
{
    const int mostBytes = 4 << 20, mostPixels = 2048, mostShown = 512;

    static readonly Lazy<HttpClient> client = new(static () => new(Network.NewHandler(followsRedirects: true))
    {
        Timeout = TimeSpan.FromSeconds(15),
        MaxResponseContentBufferSize = mostBytes,
    });

    /// <summary>
    /// Waits for the network, so never on the main thread. Throws <see cref="HttpRequestException"/>, with a status when the
    /// server has answered.
    /// </summary>
    public static byte[] Get(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || (address.Scheme != Uri.UriSchemeHttps && address.Scheme != Uri.UriSchemeHttp))
            throw new HttpRequestException("not a web address");
        return client.Value.GetByteArrayAsync(address).GetAwaiter().GetResult();
    }

    /// <summary>
    /// The middle of the photo, as wide as it is high: so it fills every round frame. A large one takes longer to unpack than a
    /// frame may, so what is kept of it is unpacked here, and no larger than any frame shows it.
    /// </summary>
    public static Picture? Read(byte[] content)
    {
        var bounds = SKBitmap.DecodeBounds(content);
        if (bounds.Width is <= 0 or > mostPixels || bounds.Height is <= 0 or > mostPixels) return null;
        if (!IsWhole(content)) return null;
        using var photo = SKImage.FromEncodedData(content);
        if (photo is null) return null;
        int side = Math.Min(photo.Width, photo.Height), shown = Math.Min(side, mostShown);
        // Named after what it shows: the same address may show another face tomorrow.
        string name = ":face " + Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(content));
        var middle = SKRect.Create((photo.Width - side) / 2, (photo.Height - side) / 2, side, side);
        var smooth = new SKSamplingOptions(SKCubicResampler.Mitchell);
        using var film = SKSurface.Create(new SKImageInfo(shown, shown));
        film.Canvas.DrawImage(photo, middle, SKRect.Create(shown, shown), smooth);
        var face = film.Snapshot();
        return Pictures.Drawn(name, shown, shown, canvas => canvas.DrawImage(face, 0, 0, smooth));
    }

    /// <summary>One that was cut off opens like any other, and shows nothing.</summary>
    static bool IsWhole(byte[] content)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(content));
        return codec?.GetPixels(out _) == SKCodecResult.Success;
    }
}
