using TrovServer;
using Zolo.Engine;
using Zolo.Online;

/// <summary>A row of a game's leaderboard. It comes back with the look of its rank each time it is filled.</summary>
public sealed class LbPlayerInfoView(BoardList list)
{
    static readonly BoardEntry empty = new(0, "", 0);

    BoardEntry entry = empty;
    BoardRow? row;

    public string playerName { get => entry.Name; set => Show(entry with { Name = value }); }
    public int win { get => (int)entry.Amount; set => Show(entry with { Amount = value }); }
    public int level { get => entry.Level ?? 0; set => Show(entry with { Level = value }); }
    public int rank { get => entry.Rank; set => Show(entry with { Rank = value }); }
    /// <summary>The player of this device.</summary>
    public bool isOwn { get => entry.IsMine; set => Show(entry with { IsMine = value }); }
    /// <summary>No row has room for it yet.</summary>
    public string country { get; set; } = "";

    string? address;

    public string? profilePicLink
    {
        get => address;
        set
        {
            address = value;
            Show(entry with { Face = null });
            if (value is not { Length: > 5 }) return;
            // A slow picture may find somebody else in the row.
            GetSpriteFromUrl(value, picture => { if (value == address && row is { IsDestroyed: false }) Show(entry with { Face = picture }); });
        }
    }

    public static void GetSpriteFromUrl(string url, Action<Picture?> callback) => WebRequest.GetSprite(url, callback);

    void Show(BoardEntry now)
    {
        entry = now;
        if (row is null) row = list.Add(now);
        else row.Show(now);
    }

    /// <summary>Empties the row; the list has hidden it.</summary>
    public void DataReset()
    {
        row = null;
        entry = empty;
        address = null;
        country = "";
    }
}
