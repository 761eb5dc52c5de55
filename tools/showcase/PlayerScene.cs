/*
 * Fills two player panels and a leaderboard with invented data. The people table feeds the board,
 * and Face turns the short picture names into pictures for both the board and the first panel.
 */
namespace Zolo.Showcase;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;

/// <summary>A player's panel with and without a score, and a leaderboard, with made-up players.</summary>
public sealed class PlayerScene : Scene
{
    public PlayerScene() => Name = "showcase_player";

    /// <summary>
    /// The order is the ranking, as the board takes rank and score from the index. One name is very
    /// long and mixes scripts and markup, to show how a row copes.
    /// </summary>
    static readonly (string Name, string Face, int Level)[] people =
    [
        ("Anika", "peacock", 24), ("Harpreet", "man-turban", 21), ("Zuri", "woman-curls", 22),
        ("Pim", "panda", 17), ("Kenji", "man-glasses", 18), ("Riya Sen", "fox", 12),
        ("नूर <b>Noor</b> with a name that is far too long for it", "woman-headscarf", 15),
        ("Mateo", "man-moustache", 14), ("Olive", "owl", 11), ("Freja", "woman-blonde", 9), ("Tara", "deer", 8),
    ];

    static Picture Face(string name) => Pictures.Get("hub/faces/" + name);

    protected override void Build(Stage stage)
    {
        stage.Room();
        var panel = stage.Add(new PlayerPanel()).Pivoted(0, 0).At(28, 28);
        panel.Show(new("Riya Sen", Face("fox")) { Country = "India", Flag = Pictures.Get("online/flags/india"),
            PlayerId = "48213", Score = new(1250, 12, 640, 1000, 86, 143, 8400) });
        // Gets no picture, player id or score, which shows the panel with those left unset.
        var guest = stage.Add(new PlayerPanel()).Pivoted(0, 0).At(28, 416);
        guest.Show(new("Asha") { Country = "Global", Flag = Pictures.Get("online/flags/globe") });
        var board = stage.Add(BoardList.OfCups()).Pivoted(0, 0).Sized(664, 640).At(28, 612);
        // Scores fall by 17 a place, from 412 down to 242 for the eleventh. Index 5 is Riya Sen,
        // the player in the panel above, so moving her in the table means changing that number
        // too.
        for (int i = 0; i < people.Length; i++)
            board.Add(new(i + 1, people[i].Name, 412 - 17 * i) { Level = people[i].Level, Face = Face(people[i].Face), IsMine = i == 5 });
    }
}
