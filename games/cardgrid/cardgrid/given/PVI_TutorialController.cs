namespace PavrikImproved;

using Zolo.Engine;

/// <summary>A place for lessons beyond those of the hints.</summary>
public sealed class PVI_TutorialController : Component;
