namespace Ardo.Data;

// Choices that the device remembers for each character.
public sealed partial class Account
{
    readonly LocalRecord<PetPlayItemUserData> m_pPetPlayItemData = new("PetPlayItemData");
    readonly LocalRecord<LastEpisodeInfo> m_pLastEpisodeInfo = new("EpisodeData");
    readonly LocalRecord<TriggerUserData> m_pTriggerUserData = new("TriggerData");
    readonly LocalRecord<WorldMapInfoData> m_pWorldMapInfoData = new("WorldMapInfoData");

    public PetPlayItemUserData? GetPetPlayItemUserData => m_pPetPlayItemData.Held;

    public TriggerUserData? GetTriggerUserData => m_pTriggerUserData.Held;

    public int GetPetPlayItemData() => GetPetPlayItemData(CharacterDbID);

    /// <summary>The pet toy that a character uses; 0 for none.</summary>
    public int GetPetPlayItemData(long nCharacterDBID)
    {
        Dictionary<long, int> toys = m_pPetPlayItemData.Value.ListPetPlayItem;
        if (toys.TryAdd(nCharacterDBID, 0)) m_pPetPlayItemData.Save();
        return toys[nCharacterDBID];
    }

    public void SaveSelectPetPlayItem(int nItemMetaID) => SaveSelectPetPlayItem(CharacterDbID, nItemMetaID);

    public void SaveSelectPetPlayItem(long nCharacterDBID, int nItemMetaID)
    {
        m_pPetPlayItemData.Value.ListPetPlayItem[nCharacterDBID] = nItemMetaID;
        m_pPetPlayItemData.Save();
    }

    public void RemovePetPlayItemData(long nCharacterDBID)
    {
        if (m_pPetPlayItemData.Value.ListPetPlayItem.Remove(nCharacterDBID)) m_pPetPlayItemData.Save();
    }

    public int GetLastEpisode() => m_pLastEpisodeInfo.Value.LastEpisode;

    public void SetLastEpisode(int nEpisode)
    {
        m_pLastEpisodeInfo.Value.LastEpisode = nEpisode;
        m_pLastEpisodeInfo.Save();
    }

    /// <summary>The live records of a character's triggers.</summary>
    public Dictionary<int, TriggerUserData.TriggerInfo> GetTriggerData(long nCharacterDBID)
    {
        Dictionary<long, Dictionary<int, TriggerUserData.TriggerInfo>> characters = m_pTriggerUserData.Value.ListCharacterTrigger;
        if (characters.TryAdd(nCharacterDBID, [])) m_pTriggerUserData.Save();
        return characters[nCharacterDBID];
    }

    public void SaveTriggerInfo(long nCharacterDBID, int nTriggerID, int nUseCount, long lRefeatTime)
    {
        Dictionary<int, TriggerUserData.TriggerInfo> triggers = GetTriggerData(nCharacterDBID);
        triggers.TryAdd(nTriggerID, new());
        TriggerUserData.TriggerInfo trigger = triggers[nTriggerID];
        (trigger.TriggerID, trigger.UseCount, trigger.RefeatTime) = (nTriggerID, nUseCount, lRefeatTime);
        m_pTriggerUserData.Save();
    }

    public void RemoveTriggerData(long nCharacterDBID)
    {
        if (m_pTriggerUserData.Value.ListCharacterTrigger.Remove(nCharacterDBID)) m_pTriggerUserData.Save();
    }

    /// <summary>How the character in play last looked at a zone's map.</summary>
    public WorldMapInfoData.WorldMapInfo? GetWorldDataInfo(int nZoneMetaId) => MapViews().GetValueOrDefault(nZoneMetaId);

    public void SaveWorldMapInfoData(int nZoneMetaId, float fScaleRate, Vector3 vPosition, Vector2 vOffset)
    {
        Dictionary<int, WorldMapInfoData.WorldMapInfo> views = MapViews();
        views.TryAdd(nZoneMetaId, new());
        WorldMapInfoData.WorldMapInfo view = views[nZoneMetaId];
        view.ScaleRate = fScaleRate;
        (view.LocalPositionX, view.LocalPositionY, view.LocalPositionZ) = (vPosition.X, vPosition.Y, vPosition.Z);
        (view.UIOffsetX, view.UIOffsetY) = (vOffset.X, vOffset.Y);
        m_pWorldMapInfoData.Save();
    }

    Dictionary<int, WorldMapInfoData.WorldMapInfo> MapViews()
    {
        m_pWorldMapInfoData.Value.ListWorldMapInfo.TryAdd(CharacterDbID, []);
        return m_pWorldMapInfoData.Value.ListWorldMapInfo[CharacterDbID];
    }
}
