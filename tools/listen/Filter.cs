namespace Zolo.Listen;

using Zolo.Engine;

/// <summary>Makes some pitches louder than others.</summary>
struct Filter(double b0, double b1, double b2, double a1, double a2)
{
    double one, two;

    public double Pass(double sample)
    {
        double result = b0 * sample + one;
        one = b1 * sample - a1 * result + two;
        two = b2 * sample - a2 * result;
        return result;
    }

    static double Warp(double pitch) => Math.Tan(Math.PI * pitch / Score.Rate);

    /// <summary>A head between the ears makes the heights 4 dB louder.</summary>
    public static Filter Head()
    {
        const double sharpness = 0.7071752, gain = 1.584865, middle = 1.258721;
        double k = Warp(1681.9745), whole = 1 + k / sharpness + k * k;
        return new((gain + middle * k / sharpness + k * k) / whole, 2 * (k * k - gain) / whole, (gain - middle * k / sharpness + k * k) / whole,
            2 * (k * k - 1) / whole, (1 - k / sharpness + k * k) / whole);
    }

    public static Filter LowCut(double pitch, double sharpness)
    {
        double k = Warp(pitch), whole = 1 + k / sharpness + k * k;
        return new(1 / whole, -2 / whole, 1 / whole, 2 * (k * k - 1) / whole, (1 - k / sharpness + k * k) / whole);
    }
}
