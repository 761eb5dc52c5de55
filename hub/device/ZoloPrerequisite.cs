namespace ZoloKit.Utility;

using Zolo.Engine;

/// <summary>Says at the start how much the log will tell.</summary>
public sealed class ZoloPrerequisite : Component
{
    protected override void Awake()
    {
        if (Build.IsDevelopment) Log.Info("This is a development build. Logs will be available in the console");
        else Log.Info("This is a release build. Logs won't be available in the console");
    }
}
