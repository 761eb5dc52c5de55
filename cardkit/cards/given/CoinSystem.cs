namespace FENNIK_KIT;

using System.Globalization;
using Zolo.Engine;

/// <summary>A small purse that a scene may hang on its buttons: a win pays twice the cost of a game, and nobody falls below the floor.</summary>
public sealed class CoinSystem : Component
{
    const string key = "CoinData";
    const int floor = 500;

    public static CoinSystem? instance => World.Published<CoinSystem>();

    public int TotalCoins { get; private set; } = 1000;
    public int m_Cost { get; init; } = 200;
    public Label? m_CoinText { get; init; }

    protected override void Awake() => Publish();

    protected override void Start()
    {
        Node.OutliveScene();
        LoadCoinData();
        UpdateInUI();
    }

    public void AddCoins() => Change(TotalCoins + 2 * m_Cost);
    public void DeductCoins() => Change(Math.Max(TotalCoins - m_Cost, floor));

    void Change(int coins)
    {
        TotalCoins = coins;
        SaveCoinData();
        UpdateInUI();
    }

    public void LoadCoinData() => TotalCoins = Preferences.GetInt(key, TotalCoins);
    public void SaveCoinData() => Preferences.SetInt(key, TotalCoins);

    public void UpdateInUI()
    {
        if (m_CoinText.Exists()) m_CoinText.Text = TotalCoins.ToString(CultureInfo.InvariantCulture);
    }
}
