namespace Ardo.Data;

/// <summary>Zoom and place of the small world map, for each character and zone.</summary>
public sealed class WorldMapInfoData
{
    public Dictionary<long, Dictionary<int, WorldMapInfo>> ListWorldMapInfo = [];

    /// <summary>The view of one zone.</summary>
    public sealed class WorldMapInfo
    {
        public int ZoneMetaId;
        public float ScaleRate;
        public float LocalPositionX;
        public float LocalPositionY;
        public float LocalPositionZ;
        public float UIOffsetX;
        public float UIOffsetY;
    }
}
