global using System.Numerics;
global using static Ardo.Builder.World.ShapeMath;
global using static Ardo.Builder.World.WorldColors;
global using static Ardo.Builder.World.Rings;
