namespace Ardo.World;

/// <summary>What belongs to a map besides its scene.</summary>
public sealed class MapAttributeInfo
{
    /// <summary>Tables of actions that only this zone needs.</summary>
    public List<string> m_listActionMetaFile = [], m_HandOperatedListActionMetaFile = [];

    public string m_strMinimapPath = "";
    public string m_envSoundDataAssetName = "";
}
