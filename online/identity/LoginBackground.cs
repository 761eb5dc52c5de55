namespace IdentityAndSocial;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>A wall of game icons behind the login. Its children are columns, and theirs the icons.</summary>
public sealed class FBLogInBackground : Component
{
    protected override void Start() => SetupGameIcon();

    /// <summary>Gives the places the games in their order; those left over keep their pictures.</summary>
    public void SetupGameIcon()
    {
        var places = Node.Children.SelectMany(static column => column.Children).OfType<Image>();
        foreach (var (place, game) in places.Zip(GameManager.Instance?.AllGames ?? [])) place.Art = game.Icon?.Whole;
    }

    /// <summary>A wall that fills its parent, with columns that rise past each other.</summary>
    public static Node Wall()
    {
        const int columns = 5, icons = 7;
        var wall = new Node("Wall of games").Fill();
        for (int i = 0; i < columns; i++)
        {
            var column = wall.Add(new Node("Column")).Anchored((i + 0.5f) / columns, 0.5f);
            for (int k = 0; k < icons; k++)
            {
                var icon = column.Add(new Image("hub/icon/whole")).Sized(112, 112);
                var rising = icon.Attach(new FBLogInIcon());
                rising.Height = rising.m_DownPosLimit + (rising.m_TopPosLimit - rising.m_DownPosLimit) * (k + i % 2 * 0.5f) / icons;
            }
        }
        wall.Attach(new FBLogInBackground());
        return wall;
    }
}

/// <summary>An icon that rises without end. Heights count upwards from the middle of the screen.</summary>
public sealed class FBLogInIcon : Component
{
    public float m_MoveSpeed { get; init; } = 80;
    public float m_TopPosLimit { get; init; } = 860;
    public float m_DownPosLimit { get; init; } = -1545;

    public float Height { get => -Node.Y; set => Node.Y = -value; }

    protected override void Update() => Height = Height < m_TopPosLimit ? Height + m_MoveSpeed * World.Delta : m_DownPosLimit;
}
