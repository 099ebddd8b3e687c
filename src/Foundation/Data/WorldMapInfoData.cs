namespace Ardo.Data;

/// <summary>The saved zoom and position of the small world map, per character and zone.</summary>
public sealed class WorldMapInfoData
{
    public Dictionary<long, Dictionary<int, WorldMapInfo>> ListWorldMapInfo = [];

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
