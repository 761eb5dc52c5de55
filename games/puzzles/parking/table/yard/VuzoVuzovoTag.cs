namespace VuzoVuzovo;

using Zolo.Engine;

/// <summary>Tells what its node is; bodies are known by it.</summary>
public sealed class VuzoVuzovoTag(params Tag[] tags) : Component
{
    public Tag[] tags { get; set; } = tags;

    public bool HasTag(Tag seekTag) => Array.IndexOf(tags, seekTag) >= 0;

    /// <summary>That of a body, if it has one.</summary>
    public static VuzoVuzovoTag? Of(Body3D body) => body.Owner as VuzoVuzovoTag;
}
