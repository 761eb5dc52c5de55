/// <summary>How a person hears the own time run out: a wooden tick for each of the last five seconds. A clock that starts again needs no word of it.</summary>
public sealed class LastSeconds
{
    const int heard = 5;

    int shown;

    /// <summary>Called as often as the clock moves.</summary>
    /// <param name="left">seconds until the time is up</param>
    public void Listen(double left)
    {
        int second = (int)Math.Ceiling(left - 1e-4);   // a clock that runs in steps is a hair late
        if (second is > 0 and <= heard && second != shown) AudioManager.instance?.PlayAudioClip(AudioClipDatabase.instance?.TICKTOCK);
        shown = second;
    }
}
