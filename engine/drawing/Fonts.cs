namespace Zolo.Engine;

using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text;
using SkiaSharp;

/// <summary>The house's typeface, Inter, in the weights 400 to 800. The machine's own fonts serve foreign text only.</summary>
public static class Fonts
{
    static readonly Lazy<Dictionary<string, SKTypeface>> faces = new(Load);
    static readonly Dictionary<(float Size, int Weight), SKFont> fonts = [];

    /// <summary>A kept font: do not change it. 800 is thickened from 700 and meant for sizes from 30 up.</summary>
    public static SKFont Get(float size, int weight)
    {
        lock (fonts)
        {
            if (fonts.TryGetValue((size, weight), out var font)) return font;
            return fonts[(size, weight)] = new SKFont(Face(weight), size)
            {
                Subpixel = true,
                Edging = SKFontEdging.Antialias,
                Hinting = SKFontHinting.None,
                LinearMetrics = true,
                Embolden = weight >= 800,
            };
        }
    }

    /// <summary>Space added between letters so that thickened ones do not touch.</summary>
    public static float Spacing(float size, int weight) => weight >= 800 ? 0.018f * size : 0;

    public static SKTypeface Face(int weight) => faces.Value.GetValueOrDefault(weight switch
    {
        <= 300 => "Light",
        <= 400 => "Regular",
        <= 500 => "Medium",
        <= 600 => "SemiBold",
        _ => "Bold",
    }) ?? SKTypeface.Default;

    static Dictionary<string, SKTypeface> Load()
    {
        var found = new Dictionary<string, SKTypeface>();
        try
        {
            using var assembly = new PEReader(File.OpenRead(Path.Combine(AppContext.BaseDirectory, "fonts", "Inter.dll")));
            foreach (var (path, file) in Resources(assembly))
                if (path.EndsWith(".ttf", StringComparison.OrdinalIgnoreCase))
                    found[Path.GetFileNameWithoutExtension(path).Split('-')[^1]] = SKTypeface.FromData(SKData.CreateCopy(file));
        }
        catch (Exception problem)
        {
            Log.Error($"The typeface could not be read: {problem.Message}");
        }
        return found;
    }

    /// <summary>The files in the assembly's resource bundle: the length of an index, the index, then the files one after another.</summary>
    static IEnumerable<(string Path, byte[] File)> Resources(PEReader assembly)
    {
        var metadata = assembly.GetMetadataReader();
        var bundle = metadata.ManifestResources.Select(metadata.GetManifestResource)
            .Single(resource => metadata.GetString(resource.Name) == "!AvaloniaResources");
        var section = assembly.GetSectionData(assembly.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        byte[] data = section.GetContent((int)bundle.Offset, section.Length - (int)bundle.Offset).ToArray();
        using var reader = new BinaryReader(new MemoryStream(data), Encoding.UTF8);
        reader.ReadInt32();   // the length of the whole bundle
        int files = reader.ReadInt32() + 8;
        reader.ReadInt32();   // the version of the index
        int count = reader.ReadInt32();
        for (int i = 0; i < count; i++)
        {
            string path = reader.ReadString();
            int offset = reader.ReadInt32(), size = reader.ReadInt32();
            yield return (path, data.AsSpan(files + offset, size).ToArray());
        }
    }
}
