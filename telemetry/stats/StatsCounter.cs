namespace ZQ;

using System.Globalization;

/// <summary>A row that waits to be sent.</summary>
public abstract class StatsBase
{
    public long timestamp = GlobalVariables.Now;

    /// <summary>Whose row it is, once the player has changed; before that it is the current player's.</summary>
    internal string? Owner;

    public virtual bool Init() => true;
    public abstract string serialize();
}

/// <summary>So many of something, in five levels of classification.</summary>
public sealed class StatsCounter : StatsBase
{
    internal const int Fields = 13;

    public string counter = "";
    public int count;
    public string kingdom = "", phylum = "", classs = "", family = "", genus = "";
    public string clientversion = "", sessionid = "", country = "", city = "", isp = "";

    public override string serialize() => string.Join(GlobalVariables.STATS_FIELD_SEPARATOR,
        counter, count.ToString(CultureInfo.InvariantCulture), kingdom, phylum, classs, family, genus,
        timestamp.ToString(CultureInfo.InvariantCulture), country, city, isp, clientversion, sessionid);

    /// <summary>Null when the text is no row.</summary>
    internal static StatsCounter? Read(string line)
    {
        string[] fields = line.Split(GlobalVariables.STATS_FIELD_SEPARATOR);
        if (fields.Length < Fields || !int.TryParse(fields[1], CultureInfo.InvariantCulture, out int count)
            || !long.TryParse(fields[7], CultureInfo.InvariantCulture, out long timestamp)) return null;
        return new()
        {
            counter = fields[0], count = count, kingdom = fields[2], phylum = fields[3], classs = fields[4], family = fields[5], genus = fields[6],
            timestamp = timestamp, country = fields[8], city = fields[9], isp = fields[10], clientversion = fields[11], sessionid = fields[12],
        };
    }
}
