using Zolo.App;
using Zolo.Engine;

var world = new World(Environment.TickCount, inline: false);
Composition.Compose(world);
world.Open(Composition.FirstScene());
