using System.Globalization;
using Zolo.Bench;
using Zolo.Desktop;
using Zolo.Showcase;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
using var eye = Headless.Open(idle: true);
var (ratio, time, bytes) = new Drawing(eye, new ShowcaseScene()).Measure();
Console.WriteLine($"showcase: {ratio:0.00} times its bare drawing calls ({time:0} us), {bytes} bytes a frame");
