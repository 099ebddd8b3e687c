using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

/// <summary>Something that maps show: what it is, where, how far it reaches. What is pinned stays at the edge when it is too far.</summary>
public readonly record struct MapMark(
    eICON_TYPE Type, int Id, Vector3 Place, float Radius = 0, bool Pinned = false, string Sprite = "", int Depth = 0);
