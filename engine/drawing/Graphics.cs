namespace Zolo.Engine;

using Silk.NET.OpenGL;
using SkiaSharp;

/// <summary>
/// The graphics card, for 3D and for effects that need textures of their own. The host sets it before the first scene
/// opens; both are null where the processor draws. For the main thread only.
/// </summary>
public static class Graphics
{
    public static GL? Gl { get; private set; }
    public static GRContext? Gpu { get; private set; }

    /// <summary>
    /// The card forgot everything: textures, buffers and shaders made before are gone, and there may be a new card in
    /// <see cref="Gl"/>. Make them again when they are next needed. Ordinary pictures come back by themselves.
    /// </summary>
    public static event Action? Lost;

    /// <summary>For the host: a context is there and current on this thread.</summary>
    public static void Use(GL? gl, GRContext? gpu)
    {
        bool had = Gl is not null;
        (Gl, Gpu) = (gl, gpu);
        if (had) Lost?.Invoke();
    }
}
