namespace PavrikImproved;

/// <summary>Which prize lies under the pointer. The same list fills the picture's sectors.</summary>
/// <param name="Offset">degrees by which the picture's first sector stands away from where counting begins</param>
/// <param name="GrowsWithAngle">the prizes are counted in the direction of growing angles</param>
public sealed record PrizeWheel(IReadOnlyList<int> Prizes, float Offset = 0, bool GrowsWithAngle = true)
{
    /// <param name="angle">by which the wheel has turned, in degrees against the clock, 0 to 360</param>
    public int IndexAt(float angle)
    {
        int count = Prizes.Count;
        float place = (angle + Offset + 180 + 360 / count) % 360;
        int sector = (int)MathF.Floor(place / 360 * count);
        return (GrowsWithAngle ? sector : count - sector) % count;
    }

    public int PrizeAt(float angle) => Prizes[IndexAt(angle)];
}
