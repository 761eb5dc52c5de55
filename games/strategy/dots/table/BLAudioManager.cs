namespace BoxLine;

using Zolo.Engine;

public enum BLSoundType { PlayerLineSpawn = 0, EnemyLineSpawn = 1, PlayerBoxFillUp = 2, EnemyBoxFillUp = 3 }

/// <summary>The sounds of the game. Every line sounds the same, whoever draws it.</summary>
public sealed class BLAudioManager : Component
{
    static readonly string[] clips = ["wood-soft", "wood-soft", "pop", "pop"];

    public static BLAudioManager? instance => World.Published<BLAudioManager>();

    protected override void Awake() => Publish();

    public void Play(BLSoundType sound)
    {
        if (Enum.IsDefined(sound)) AudioManager.instance?.PlayAudioClip(clips[(int)sound], 1);
    }
}
