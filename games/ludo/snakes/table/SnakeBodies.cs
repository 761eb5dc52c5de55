namespace Zolo.Snakes;

using System.Numerics;

/// <summary>The way along the body of each snake on the drawing, from its head to its tail, in even steps.</summary>
static class SnakeBodies
{
    static readonly Dictionary<int, Vector2[]> ways = new()
    {
        [23] = [new(280, 704), new(291, 722), new(307, 736), new(320, 753), new(324, 773),
            new(324, 795), new(324, 816), new(328, 837), new(341, 854), new(358, 866), new(368, 880)],
        [32] = [new(808, 616), new(804, 640), new(803, 664), new(787, 681), new(768, 696), new(757, 717), new(761, 740),
            new(769, 763), new(769, 787), new(754, 805), new(734, 819), new(718, 836), new(721, 860), new(720, 880)],
        [46] = [new(544, 528), new(537, 548), new(534, 569), new(529, 589), new(515, 605),
            new(498, 618), new(481, 631), new(467, 646), new(461, 666), new(461, 688), new(456, 704)],
        [56] = [new(456, 440), new(449, 460), new(446, 481), new(441, 501), new(427, 517),
            new(410, 530), new(393, 543), new(379, 558), new(373, 578), new(373, 600), new(368, 616)],
        [60] = [new(104, 440), new(108, 465), new(114, 489), new(101, 510), new(88, 531), new(91, 555),
            new(107, 575), new(120, 596), new(117, 620), new(102, 640), new(89, 661), new(98, 684), new(104, 704)],
        [83] = [new(280, 176), new(279, 202), new(274, 227), new(253, 243), new(240, 265), new(249, 290), new(260, 314), new(254, 338),
            new(233, 354), new(214, 372), new(215, 398), new(227, 421), new(230, 447), new(212, 466), new(191, 481), new(190, 506), new(192, 528)],
        [91] = [new(896, 88), new(901, 113), new(907, 138), new(896, 161), new(882, 183), new(880, 208), new(893, 231), new(908, 252), new(913, 277),
            new(902, 301), new(886, 322), new(879, 346), new(888, 370), new(903, 391), new(913, 415),
            new(907, 439), new(892, 461), new(880, 484), new(890, 507), new(896, 528)],
        [97] = [new(368, 88), new(379, 106), new(395, 120), new(408, 137), new(412, 157),
            new(412, 179), new(412, 200), new(416, 221), new(429, 238), new(446, 250), new(456, 264)],
    };

    /// <param name="head">the square of its head</param>
    public static Vector2[] Of(int head) => ways[head];
}
