namespace Zolo.Listen;

/// <summary>What the house asks of all that is heard: nobody should reach for the switch, and nobody miss a thing on a laptop.</summary>
static class Rules
{
    /// <summary>How far below a win every other sound lies, and how much louder a game may get when much is heard at once; in dB.</summary>
    public const double Distance = 2, Company = 3;

    const double highest = -1, least = 1 / 3.0;
    const string win = "match-won";

    public static string[] BrokenBy(string sound, Reading heard) => BrokenBy(heard, sound == win ? double.MaxValue : Ear.Win.Loudest - Distance);

    /// <param name="loudest">how loud its loudest moment may be, in LUFS</param>
    public static string[] BrokenBy(Reading heard, double loudest) =>
        heard.Loudest <= Meter.Silence ? ["nothing is heard"] :
    [
        .. heard.Loudest > loudest ? ["a win should stand out"] : Array.Empty<string>(),
        .. heard.Peak > highest ? ["its peak is too high"] : Array.Empty<string>(),
        .. heard.High < least ? ["a laptop plays too little of it"] : Array.Empty<string>(),
    ];
}
