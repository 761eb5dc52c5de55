namespace Zolo.Showcase;

using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>A game backend on this machine. It keeps what it was asked, and answers as a test wants, also badly.</summary>
public sealed class LocalBackend : IDisposable
{
    public sealed record Question(string Method, string Path, string? Token, string? Kind, string? Accepts, string Body);

    readonly HttpListener listener = new();
    readonly List<Question> asked = [];

    public LocalBackend()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Listen();
    }

    public string Address { get; }

    /// <summary>The body for a path; or a bad habit: a status such as "404", "late", "endless", "cut", "huge".</summary>
    public Func<string, string> Answer { get; set; } = static _ => "{}";

    /// <summary>In place of <see cref="Answer"/>, for who wants to know more than the path.</summary>
    public Func<Question, string>? AnswerTo { get; set; }

    /// <summary>What lies at a path instead, such as a picture.</summary>
    public Func<string, byte[]?> File { get; set; } = static _ => null;

    /// <summary>It packs what it sends, though nobody has asked it to.</summary>
    public bool Packs { get; set; }

    /// <summary>Nobody can reach it for a while.</summary>
    public bool IsAway
    {
        set
        {
            if (value) listener.Stop();
            else
            {
                listener.Start();
                _ = Listen();
            }
        }
    }

    public Question[] Asked { get { lock (asked) return [.. asked]; } }

    async Task Listen()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try { context = await listener.GetContextAsync(); }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException) { return; }
            _ = Task.Run(() => Serve(context));   // an answer may be held back while others go out
        }
    }

    async Task Serve(HttpListenerContext context)
    {
        var (request, response) = (context.Request, context.Response);
        try
        {
            string body = await new StreamReader(request.InputStream, Encoding.UTF8).ReadToEndAsync();
            var question =
                new Question(request.HttpMethod, request.RawUrl!, request.Headers["Authorization"], request.ContentType, request.Headers["Accept"], body);
            lock (asked) asked.Add(question);
            byte[]? file = File(question.Path);
            string answer = file is not null ? "" : AnswerTo is { } answerTo ? answerTo(question) : Answer(question.Path);
            if (answer == "late") await Task.Delay(1500);
            if (answer.Length == 3 && int.TryParse(answer, out int status)) response.StatusCode = status;
            if (answer == "302") response.RedirectLocation = Address + "/elsewhere";
            byte[] content = file ?? Encoding.UTF8.GetBytes(answer switch
            {
                "huge" => "{\"message\":\"" + new string('x', 3 << 20) + "\"}",
                "late" or "cut" or "endless" => "{\"data\":{",
                _ => answer,
            });
            if (Packs)
            {
                response.AddHeader("Content-Encoding", "gzip");
                using var packed = new MemoryStream();
                using (var packer = new GZipStream(packed, CompressionLevel.Fastest)) packer.Write(content);
                content = packed.ToArray();
            }
            response.ContentLength64 = content.Length + (answer is "cut" or "endless" ? 100 : 0);
            await response.OutputStream.WriteAsync(content);
            if (answer == "endless")
            {
                await response.OutputStream.FlushAsync();
                await Task.Delay(1500);
            }
            if (answer is "cut" or "endless") response.Abort();
            else response.Close();
        }
        // The program no longer waits.
        catch (Exception gone) when (gone is HttpListenerException or IOException or ObjectDisposedException or InvalidOperationException) { }
    }

    public void Dispose() => listener.Close();
}
