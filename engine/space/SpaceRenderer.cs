namespace Zolo.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

/// <summary>
/// Draws a <see cref="Space"/> on the graphics card into a picture that 2D drawing shows like any other. Solids that
/// share a mesh cost one call. A steady frame allocates nothing.
/// </summary>
public sealed unsafe class SpaceRenderer : IDisposable
{
    const int floatsPerSolid = 20;

    readonly record struct Batch(Mesh Mesh, int First, int Count, bool Matte, bool Casts, bool Clear, Picture? Art);

    /// <summary>All that a picture depends on, apart from its solids.</summary>
    readonly record struct Light(Matrix4x4 Lamp, Vector3 ToLamp, Vector3 Colour, Vector3 Sky, Vector3 Ground, Vector3 Fog, float FogDensity, float ShadowDepth);
    readonly record struct Shot(Matrix4x4 View, Vector3 Eye, Vector3 EyeWay, Light Light, long Meshes);

    /// <summary>A program with the places of its settings: to ask for them by name each frame would cost.</summary>
    sealed class Program(GL gl, uint number)
    {
        public readonly uint Number = number;
        public readonly int View = gl.GetUniformLocation(number, "view"),
            Lamp = gl.GetUniformLocation(number, "lamp"), Skin = gl.GetUniformLocation(number, "skin"),
            Grain = gl.GetUniformLocation(number, "grain"), Eye = gl.GetUniformLocation(number, "eye"), EyeWay = gl.GetUniformLocation(number, "eyeWay"),
            ToLamp = gl.GetUniformLocation(number, "toLamp"), Light = gl.GetUniformLocation(number, "light"), Sky = gl.GetUniformLocation(number, "sky"),
            Ground = gl.GetUniformLocation(number, "ground"), Fog = gl.GetUniformLocation(number, "fog"),
            FogDensity = gl.GetUniformLocation(number, "fogDensity"),
            ShadowDepth = gl.GetUniformLocation(number, "shadowDepth"), Art = gl.GetUniformLocation(number, "art");
    }

    /// <summary>A mesh as the card knows it.</summary>
    sealed class Sent
    {
        public uint Array, Corners, Triangles;
        public int Version, Count;
    }

    readonly Dictionary<Mesh, Sent> sent = [];
    readonly Dictionary<Picture, uint> dyes = [];
    readonly List<Batch> batches = [];
    readonly ClearSolids clear = new();
    float[] solids = new float[floatsPerSolid * 64], drawn = [];
    int count, drawnCount = -1;
    Shot shot;

    GL gl = null!;
    Program shadow = null!, matte = null!, glossy = null!, painted = null!;
    uint solidBuffer, shadowTexture, shadowTarget;
    uint target, texture, smoothTarget, smoothColour, smoothDepth;
    int width, height, shadowSize;
    SKImage? picture;

    /// <summary>Grows with each picture that differs from the one before.</summary>
    public int Version { get; private set; }

    public SpaceRenderer() => Graphics.Lost += Forget;

    /// <summary>Shows the space as it is now; while nothing in it has changed, the last picture. Null where there is no OpenGL.</summary>
    public SKImage? Render(Space space, int wide, int high)
    {
        if (Graphics.Gl is null || Graphics.Gpu is null || wide < 1 || high < 1) return null;
        if (gl is null) Prepare(Graphics.Gl);
        if (wide != width || high != height) MakeTarget(wide, high);
        if (!Collect(space)) return picture;

        // Skia leaves its own switches behind.
        gl!.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.ColorMask(true, true, true, true);
        gl.DepthMask(true);
        gl.BindSampler(0, 0);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.CW);

        Version++;
        SendSolids();
        if (shot.Light.ShadowDepth > 0) DrawShadows();
        DrawSolids(space.Shadows.Reach * 2 / shadowSize);

        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(0);
        Graphics.Gpu.ResetContext();
        return picture;
    }

    // ---- what is drawn

    /// <summary>Writes place and material of every visible solid into one list, those of one mesh side by side. False when all is as it was.</summary>
    bool Collect(Space space)
    {
        batches.Clear();
        count = 0;
        long meshes = 0;
        FitShadows(space.Shadows.Reach, space.HasFineShadows);
        clear.Take(space);
        foreach (var solid in CollectionsMarshal.AsSpan(space.SolidList))
            if (solid.Visible && !solid.Material.IsClear && solid.Mesh.TriangleList.Count > 0) Add(solid);
        foreach (var solid in clear.InOrder) Add(solid);
        var from = space.Eye;
        var light = new Light(LampMatrix(space), -Vector3.Normalize(space.LightWay), Linear(space.Light) * space.LightStrength,
            Linear(space.Sky), Linear(space.Ground), Linear(space.Fog), space.FogDensity, space.ShadowDepth);
        var next = new Shot(from.Matrix(width / (float)height) * depth, from.Position, from.FlatHeight > 0 ? from.Forward : Vector3.Zero, light, meshes);
        var now = solids.AsSpan(0, count * floatsPerSolid);
        if (count == drawnCount && next == shot && AreAlike(now, drawn)) return false;
        shot = next;
        drawnCount = count;
        if (drawn.Length < solids.Length) drawn = new float[solids.Length];
        now.CopyTo(drawn);
        return true;

        void Add(Solid solid)
        {
            if ((count + 1) * floatsPerSolid > solids.Length) Array.Resize(ref solids, solids.Length * 2);
            Write(solid, solids.AsSpan(count * floatsPerSolid, floatsPerSolid));
            var material = solid.Material;
            var batch = new Batch(solid.Mesh, count, 1, material is { Gloss: 0, Metal: 0 },
                solid.CastsShadow && !material.IsClear, material.IsClear, material.Art);
            if (batches.Count > 0 && batches[^1] is var last && batch == last with { First = count, Count = 1 })
                batches[^1] = last with { Count = last.Count + 1 };
            else batches.Add(batch);
            meshes = meshes * 31 + solid.Mesh.Number * 1009L + solid.Mesh.Version;
            if (material.Art is { } art) meshes = meshes * 31 + RuntimeHelpers.GetHashCode(art);
            count++;
        }
    }

    /// <summary>A body that rests without sleeping trembles by far less than a pixel: that is no change.</summary>
    static bool AreAlike(ReadOnlySpan<float> now, ReadOnlySpan<float> drawn)
    {
        const float tremble = 1e-5f;
        if (now.SequenceEqual(drawn[..now.Length])) return true;
        for (int i = 0; i < now.Length; i++) if (MathF.Abs(now[i] - drawn[i]) > tremble) return false;
        return true;
    }

    void SendSolids()
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, solidBuffer);
        fixed (float* data = solids)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(count * floatsPerSolid * sizeof(float)), data, BufferUsageARB.StreamDraw);
    }

    static void Write(Solid solid, Span<float> to)
    {
        var m = solid.Matrix;
        var material = solid.Material;
        var colour = Linear(material.Colour);
        to[0] = m.M11; to[1] = m.M21; to[2] = m.M31; to[3] = m.M41;
        to[4] = m.M12; to[5] = m.M22; to[6] = m.M32; to[7] = m.M42;
        to[8] = m.M13; to[9] = m.M23; to[10] = m.M33; to[11] = m.M43;
        to[12] = colour.X; to[13] = colour.Y; to[14] = colour.Z; to[15] = material.Colour.Alpha / 255f;
        to[16] = material.Gloss; to[17] = material.Metal; to[18] = material.Glow; to[19] = 0;
    }

    static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(static value => MathF.Pow(value / 255f, 2.2f))];

    /// <summary>Light adds up in linear colours, not in those of the display.</summary>
    static Vector3 Linear(SKColor colour) => new(linear[colour.Red], linear[colour.Green], linear[colour.Blue]);

    /// <summary>Depth runs from 0 to 1 here and from -1 to 1 in OpenGL.</summary>
    static readonly Matrix4x4 depth = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    readonly Eye atLamp = new() { Near = 0 };

    Matrix4x4 LampMatrix(Space space)
    {
        var (middle, reach) = space.Shadows;
        var way = Vector3.Normalize(space.LightWay);
        atLamp.Position = middle - way * reach * 2;
        atLamp.FlatHeight = reach * 2;
        atLamp.Far = reach * 4;
        atLamp.LookAt(middle, MathF.Abs(way.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        // By whole points of the map, else the edges of all shadows crawl while it moves.
        float grain = reach * 2 / shadowSize;
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY])
        {
            var side = Vector3.Transform(axis, atLamp.Rotation);
            atLamp.Position -= side * MathF.IEEERemainder(Vector3.Dot(middle, side), grain);
        }
        return atLamp.Matrix(1) * depth;
    }

    void DrawShadows()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, shadowTarget);
        gl.Viewport(0, 0, (uint)shadowSize, (uint)shadowSize);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.UseProgram(shadow.Number);
        Set(shadow.Lamp, shot.Light.Lamp);
        foreach (var batch in CollectionsMarshal.AsSpan(batches)) if (batch.Casts) Draw(batch);
    }

    /// <param name="grain">how wide a point of the shadow map is in the space</param>
    void DrawSolids(float grain)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, smoothTarget);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, shadowTexture);
        // What shines is small and stands in front: drawn first, it saves the walls behind it.
        foreach (bool isMatte in (ReadOnlySpan<bool>)[false, true])
        {
            Use(isMatte ? matte : glossy, grain);
            foreach (var batch in CollectionsMarshal.AsSpan(batches)) if (batch.Matte == isMatte && !batch.Clear) Draw(batch);
        }
        if (clear.InOrder.Count > 0) DrawClear(grain);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, smoothTarget);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, target);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>Over all the rest, the far ones first. They hide nothing from each other.</summary>
    void DrawClear(float grain)
    {
        gl.Enable(EnableCap.Blend);
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.DepthMask(false);
        Program? used = null;
        foreach (var batch in CollectionsMarshal.AsSpan(batches))
        {
            if (!batch.Clear || (batch.Art is not null && Dye(batch.Art) == 0)) continue;
            var program = batch.Art is not null ? painted : batch.Matte ? matte : glossy;
            if (program != used) Use(used = program, grain);
            if (batch.Art is not null) gl.Uniform1(painted.Art, 1);
            Draw(batch);
        }
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }

    /// <summary>Lays the picture ready; 0 when it is missing.</summary>
    uint Dye(Picture art)
    {
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindSampler(1, 0);
        if (!dyes.TryGetValue(art, out uint dye)) dyes[art] = dye = SendArt(art);
        gl.BindTexture(TextureTarget.Texture2D, dye);
        gl.ActiveTexture(TextureUnit.Texture0);
        return dye;
    }

    uint SendArt(Picture art)
    {
        const float longest = 512;
        var size = art.Size * (longest / MathF.Max(1, MathF.Max(art.Size.X, art.Size.Y)));
        if (art.Render((int)size.X, (int)size.Y) is not { } image) return 0;   // the picture keeps it
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        uint dye = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, dye);
        gl.BindBuffer(BufferTargetARB.PixelUnpackBuffer, 0);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)image.Width,
            (uint)image.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)pixels.GetPixels());
        gl.GenerateMipmap(TextureTarget.Texture2D);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapLinear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return dye;
    }

    void Use(Program program, float texel)
    {
        var light = shot.Light;
        gl.UseProgram(program.Number);
        Set(program.View, shot.View);
        Set(program.Lamp, light.Lamp);
        gl.Uniform1(program.Skin, texel * 2.5f);
        gl.Uniform1(program.Grain, 1f / shadowSize);
        Set(program.Eye, shot.Eye);
        Set(program.EyeWay, shot.EyeWay);
        Set(program.ToLamp, light.ToLamp);
        Set(program.Light, light.Colour);
        Set(program.Sky, light.Sky);
        Set(program.Ground, light.Ground);
        Set(program.Fog, light.Fog);
        gl.Uniform1(program.FogDensity, light.FogDensity);
        gl.Uniform1(program.ShadowDepth, light.ShadowDepth);
    }

    void Draw(in Batch batch)
    {
        var mesh = Send(batch.Mesh);
        gl.BindVertexArray(mesh.Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, solidBuffer);
        for (uint i = 0; i < 5; i++)
            gl.VertexAttribPointer(3 + i, 4, VertexAttribPointerType.Float, false,
                floatsPerSolid * sizeof(float), (void*)((batch.First * floatsPerSolid + i * 4) * sizeof(float)));
        gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)mesh.Count, DrawElementsType.UnsignedInt, null, (uint)batch.Count);
    }

    void Set(int place, in Matrix4x4 matrix) { fixed (Matrix4x4* data = &matrix) gl.UniformMatrix4(place, 1, false, (float*)data); }
    void Set(int place, Vector3 value) => gl.Uniform3(place, value.X, value.Y, value.Z);

    // ---- what the card keeps

    Sent Send(Mesh mesh)
    {
        if (!sent.TryGetValue(mesh, out var known))
        {
            known = sent[mesh] = new Sent { Array = gl.GenVertexArray(), Corners = gl.GenBuffer(), Triangles = gl.GenBuffer() };
            gl.BindVertexArray(known.Array);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, known.Corners);
            for (uint i = 0; i < 3; i++)
            {
                gl.EnableVertexAttribArray(i);
                gl.VertexAttribPointer(i, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)(i * 12));
            }
            for (uint i = 3; i < 8; i++)
            {
                gl.EnableVertexAttribArray(i);
                gl.VertexAttribDivisor(i, 1);
            }
        }
        if (known.Version == mesh.Version) return known;
        known.Version = mesh.Version;
        known.Count = mesh.TriangleList.Count;
        gl.BindVertexArray(known.Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, known.Corners);
        fixed (Corner* data = CollectionsMarshal.AsSpan(mesh.CornerList))
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(mesh.CornerList.Count * sizeof(Corner)), data, BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, known.Triangles);
        fixed (int* data = CollectionsMarshal.AsSpan(mesh.TriangleList))
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(mesh.TriangleList.Count * sizeof(int)), data, BufferUsageARB.StaticDraw);
        return known;
    }

    void Prepare(GL card)
    {
        gl = card;
        shadow = Link(Shaders.ShadowCorners, Shaders.ShadowPixels);
        matte = Link(Shaders.Corners, Shaders.MattePixels);
        glossy = Link(Shaders.Corners, Shaders.GlossyPixels);
        painted = Link(Shaders.Corners, Shaders.PaintedPixels);

        solidBuffer = gl.GenBuffer();
        shadowTexture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, shadowTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)GLEnum.Lequal);
        shadowTarget = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, shadowTarget);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, shadowTexture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>A wide floor has a finer map, so that the edges on it stay even.</summary>
    void FitShadows(float reach, bool isFine)
    {
        int size = isFine && reach > 8 ? 2048 : 1024;
        if (size == shadowSize) return;
        shadowSize = size;
        gl.BindTexture(TextureTarget.Texture2D, shadowTexture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size,
            (uint)size, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
    }

    Program Link(string corners, string pixels)
    {
        uint linked = gl.CreateProgram();
        foreach (var (kind, text) in new[] { (ShaderType.VertexShader, corners), (ShaderType.FragmentShader, pixels) })
        {
            uint shader = gl.CreateShader(kind);
            gl.ShaderSource(shader, text);
            gl.CompileShader(shader);
            if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) Log.Error($"The card refuses a shader: {gl.GetShaderInfoLog(shader)}");
            gl.AttachShader(linked, shader);
            gl.DeleteShader(shader);
        }
        gl.LinkProgram(linked);
        if (gl.GetProgram(linked, ProgramPropertyARB.LinkStatus) == 0) Log.Error($"The card refuses a program: {gl.GetProgramInfoLog(linked)}");
        return new Program(gl, linked);
    }

    void MakeTarget(int wide, int high)
    {
        DropTarget();
        drawnCount = -1;
        (width, height) = (wide, high);
        texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)wide, (uint)high, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        target = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);

        // Edges are smoothed in a target of their own and copied over.
        gl.GetInteger(GLEnum.MaxSamples, out int most);
        uint samples = (uint)Math.Min(4, most);
        smoothColour = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, smoothColour);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, InternalFormat.Rgba8, (uint)wide, (uint)high);
        smoothDepth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, smoothDepth);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, InternalFormat.DepthComponent24, (uint)wide, (uint)high);
        smoothTarget = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, smoothTarget);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, smoothColour);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, smoothDepth);

        const uint texture2D = 0x0DE1, rgba8 = 0x8058;
        using var behind = new GRBackendTexture(wide, high, false, new GRGlTextureInfo(texture2D, texture, rgba8));
        picture = SKImage.FromTexture(Graphics.Gpu!, behind, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    void DropTarget()
    {
        picture?.Dispose();
        picture = null;
        if (width == 0) return;
        gl.DeleteFramebuffer(target);
        gl.DeleteFramebuffer(smoothTarget);
        gl.DeleteRenderbuffer(smoothColour);
        gl.DeleteRenderbuffer(smoothDepth);
        gl.DeleteTexture(texture);
        width = height = 0;
    }

    /// <summary>The card lost everything: it is made again when next needed.</summary>
    void Forget()
    {
        picture?.Dispose();
        picture = null;
        sent.Clear();
        dyes.Clear();
        width = height = 0;
        shadowSize = 0;
        gl = null!;
    }

    public void Dispose()
    {
        Graphics.Lost -= Forget;
        if (gl is null) return;
        DropTarget();
        foreach (var mesh in sent.Values)
        {
            gl.DeleteVertexArray(mesh.Array);
            gl.DeleteBuffer(mesh.Corners);
            gl.DeleteBuffer(mesh.Triangles);
        }
        sent.Clear();
        gl.DeleteBuffer(solidBuffer);
        gl.DeleteFramebuffer(shadowTarget);
        gl.DeleteTexture(shadowTexture);
        foreach (uint dye in dyes.Values) gl.DeleteTexture(dye);
        dyes.Clear();
        foreach (var program in new[] { shadow, matte, glossy, painted }) gl.DeleteProgram(program.Number);
        shadowSize = 0;
        gl = null!;
    }
}
