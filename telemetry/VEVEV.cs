namespace ZQ;

using Zolo.Engine;

/// <summary>
/// The front door of the telemetry: call <see cref="Init"/> once, then <see cref="InitZQStat"/>, and count on the controller
/// that it gives. What is counted leaves in batches beside the program.
/// </summary>
public sealed class VEVEV : Component
{
    static VEVEV? _instance => World.Published<VEVEV>();

    public static VEVEV Instance => _instance ?? throw new ZQException("Please Initialize VEVEV");

    public static StatsController? StatsInstance => StatsController.GetInstance();

    public static void Init()
    {
        if (_instance is not null) return;
        var telemetry = World.Current.Persistent.Root.Add(new Node { Name = nameof(VEVEV), TakesInput = false }).Attach(new VEVEV());
        telemetry.Run(LocationFinder.Start());
        telemetry.initialize();
    }

    protected override void Awake() => Publish();

    void initialize() => VEVEVDelegate.Init();

    public static string GetAppVersion() => ConfigFile.getInstance().Value("VEVEV", "AppVersion");

    /// <param name="duid">names the device</param>
    /// <param name="pid">names the player; without one nothing is sent yet</param>
    /// <param name="dispatchTime">seconds between two batches at least</param>
    public static StatsController InitZQStat(string duid, string? pid, int dispatchTime)
    {
        if (StatsController.GetInstance() is { } shared) return shared;
        try
        {
            var config = ConfigFile.getInstance();
            string gameId = config.Value("VEVEV", "game_id"), file = config.Value("ZQ_Stats", "StatPersistentLocation", ""),
                server = config.Value("ZQ_Stats", "ServerDetails");
            string path = file == "" ? "" : DataFolder.PathOf(file);
            var controller = StatsController.GetSharedController(pid, duid, gameId, dispatchTime);
            controller.SetStatPersistLocation(path);
            controller.SetClientVersion(config.Value("VEVEV", "AppVersion", ""));
            controller.SetOs("Gplay");
            Device.Uploader.Initialize(path, server);
            return controller;
        }
        catch (Exception problem) { throw new ZQException("Error occured while configuring Stats \n", problem); }
    }
}

/// <summary>Stands for a telemetry whose configuration was found and names the game.</summary>
public sealed class VEVEVDelegate
{
    internal static VEVEVDelegate? instance;

    readonly ConfigFile configData;

    VEVEVDelegate(ConfigFile config)
    {
        configData = config;
        configData.Value("VEVEV", "game_id");
    }

    public static VEVEVDelegate Init()
    {
        try { return instance ??= new VEVEVDelegate(ConfigFile.getInstance()); }
        catch (Exception problem) { throw new ZQException("Exception at VEVEVDelegate Init", problem); }
    }
}
