namespace ZQ;

using Zolo.Engine;

/// <summary>What could not be sent waits in a file for the next run.</summary>
public sealed partial class StatsController
{
    /// <summary>Held while rows move between queue, file and upload: whoever looks finds each in one of them.</summary>
    static readonly Lock moving = new();

    /// <summary>How long the end of the host waits for uploads that still run.</summary>
    internal static TimeSpan FarewellTime { get; set; } = TimeSpan.FromSeconds(3);

    string statPersistLocation = "";

    public string GetStatPersistLocation() => statPersistLocation;
    /// <param name="path">the whole path; without one nothing is kept</param>
    public void SetStatPersistLocation(string path) => statPersistLocation = path;

    /// <summary>For the end of the host: sends what can be sent and saves the rest.</summary>
    public void FlushToDisk()
    {
        DispatchStatsAsync(false, null);
        Recall(FarewellTime);
        SaveToDisk();
        DoOnDestroy?.Invoke();
    }

    public void SaveToDisk()
    {
        if (statPersistLocation == "") return;
        lock (moving)
        {
            LoadFromDisk();
            var (lines, rows) = (Drain(m_stats_open_queue), GetCurrentStatsQueue());
            if (lines.Count + rows.Count == 0) return;
            bool saved = false;
            try { saved = Utility.WriteToFile(statPersistLocation, SavedStats.Write(lines, rows, pid, os)); }
            catch (Exception problem) { Log.Error("Error processed while saving to disk" + problem.Message); }
            if (saved) return;
            JoinWithOpenQueue(lines);
            JoinWithCounterQueue(rows);
        }
    }

    public void LoadFromDisk()
    {
        if (statPersistLocation == "") return;
        lock (moving)
            try
            {
                if (!File.Exists(statPersistLocation)) return;
                string text = Utility.ReadFromFile(statPersistLocation);
                if (text.Length < GlobalVariables.STATS_COUNTER_COLUMN_LENGTH) return;
                var (lines, rows) = SavedStats.Read(text);
                // A file that can't be emptied would be read again and again, and its rows sent each time.
                if (!Utility.WriteToFile(statPersistLocation, "")) throw new IOException("It cannot be emptied.");
                JoinWithOpenQueue(lines);
                JoinWithCounterQueue(rows);
            }
            catch (Exception) { Log.Error("error in reading stats form file"); }
    }

    public void ClearDataOnFile() => File.WriteAllText(statPersistLocation, "");
}
