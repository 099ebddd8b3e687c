using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

/// <summary>A place that maps show: its type, position and radius. A pinned mark stays at the map's edge if it is too far away.</summary>
public readonly record struct MapMark(
    eICON_TYPE Type, int Id, Vector3 Place, float Radius = 0, bool Pinned = false, string Sprite = "", int Depth = 0);
