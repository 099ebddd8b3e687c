global using System.Numerics;
global using static Ardo.Builder.World.Numbers;
global using static Ardo.Builder.World.Paint;
global using static Ardo.Builder.World.Rings;
