namespace Duzuvaro2D;

using Zolo.Engine;

/// <summary>Counts the shots that hit the hunter, and shows the end of a level.</summary>
public sealed class PlayerHealthSystem : Component
{
    public int playerHealthMax { get; init; } = 5;
    public int currentHealth { get; private set; }

    /// <summary>The hunter's figure; it reddens with every shot.</summary>
    public required AvatarAnimationSystem bodySprite { get; init; }

    protected override void Awake() => currentHealth = playerHealthMax;

    protected override void Start()
    {
        if (GameManager.instance is { } game) game.onLevelComplete += OnLevelComplete;
    }

    public void TakeDamage(EnemyEntity enemy)
    {
        if (currentHealth <= 0) return;
        currentHealth--;
        if (currentHealth == 0)
        {
            CameraController.instance?.ShakeCamera(0.3f, 0.3f);
            if (CameraController.instance is { } camera) camera.target = enemy;
            Death();
            return;
        }
        bodySprite.Redness = (playerHealthMax - currentHealth) / (float)playerHealthMax;
        bodySprite.Hurt();
        CameraController.instance?.ShakeCamera(0.05f, 0.08f);
    }

    public void Death()
    {
        var place = GameManager.instance?.player?.position ?? default;
        GameManager.instance?.onPlayerDeath?.Invoke();
        currentHealth = 0;
        Effects.instance?.Fall(place);
        bodySprite.IsHidden = true;
        CoinSpawner.instance?.SpawnCoins(place, 20, getCollected: false, 0, 0.02f);
        AudioManager.instance?.PlayOnLevelEndAudio(isDead: true);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
    }

    public void OnLevelComplete()
    {
        if (GameManager.instance is not { } game) return;
        game.isLevelComplete = true;
        if (game.player is { } player) Effects.instance?.Win(player.position);
        AudioManager.instance?.PlayOnLevelEndAudio(isDead: false);
    }

    protected override void OnDestroy()
    {
        if (GameManager.instance is { } game) game.onLevelComplete -= OnLevelComplete;
    }
}
