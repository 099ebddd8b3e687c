/*
 * Keeps pet toys, zone triggers, map views and the last episode in preference records. The Load
 * methods return the record's own object, so a change is stored only by the matching Save method.
 * The last episode has a single record that all characters share; the other records are chosen by
 * character id, and the dictionary inside is keyed by that id again. Methods that index such a
 * dictionary first add a missing entry, so that the lookup can't fail.
 */
namespace Ardo.Data;

// Settings that the device stores for each character.
public sealed partial class Account
{
    readonly CharacterPreferences<PetPlayItemUserData> m_pPetPlayItemData = new("PetPlayItemData");
    readonly PreferenceRecord<LastEpisodeInfo> m_pLastEpisodeInfo = new("EpisodeData");
    readonly CharacterPreferences<TriggerUserData> m_pTriggerUserData = new("TriggerData");
    readonly CharacterPreferences<WorldMapInfoData> m_pWorldMapInfoData = new("WorldMapInfoData");

    /// <summary>
    /// Held can be null, unlike the Value that LoadPetPlayItemData returns, so callers must handle
    /// missing data.
    /// </summary>
    public PetPlayItemUserData? GetPetPlayItemUserData => m_pPetPlayItemData[CharacterDbID].Held;

    public TriggerUserData? GetTriggerUserData => m_pTriggerUserData[CharacterDbID].Held;

    // Settings are loaded when first used. After changing the returned object, the caller must save it.
    public PetPlayItemUserData LoadPetPlayItemData() => m_pPetPlayItemData[CharacterDbID].Value;

    public void SavePlayPetItemData() => m_pPetPlayItemData[CharacterDbID].Save();

    public LastEpisodeInfo LoadEpisodeData() => m_pLastEpisodeInfo.Value;

    public void SaveEpisodeData() => m_pLastEpisodeInfo.Save();

    public TriggerUserData LoadTriggerUserData() => m_pTriggerUserData[CharacterDbID].Value;

    public void SaveTriggerData() => m_pTriggerUserData[CharacterDbID].Save();

    public WorldMapInfoData LoadWorldMapInfoData() => m_pWorldMapInfoData[CharacterDbID].Value;

    public void SaveWorldMapInfoData() => m_pWorldMapInfoData[CharacterDbID].Save();

    public int GetPetPlayItemData() => GetPetPlayItemData(CharacterDbID);

    /// <summary>Returns the id of the pet toy that a character uses; 0 for none.</summary>
    public int GetPetPlayItemData(long nCharacterDBID)
    {
        PreferenceRecord<PetPlayItemUserData> record = m_pPetPlayItemData[nCharacterDBID];
        // TryAdd is true only if the character had no entry, so the record is saved once with toy
        // 0 and later reads don't write.
        if (record.Value.ListPetPlayItem.TryAdd(nCharacterDBID, 0)) record.Save();
        return record.Value.ListPetPlayItem[nCharacterDBID];
    }

    public void SaveSelectPetPlayItem(int nItemMetaID) => SaveSelectPetPlayItem(CharacterDbID, nItemMetaID);

    public void SaveSelectPetPlayItem(long nCharacterDBID, int nItemMetaID)
    {
        // The indexer replaces an existing toy or creates the entry, so no TryAdd is needed here.
        m_pPetPlayItemData[nCharacterDBID].Value.ListPetPlayItem[nCharacterDBID] = nItemMetaID;
        m_pPetPlayItemData[nCharacterDBID].Save();
    }

    public void RemovePetPlayItemData(long nCharacterDBID)
    {
        PreferenceRecord<PetPlayItemUserData> record = m_pPetPlayItemData[nCharacterDBID];
        // Data must be held already or be loadable, so nothing is created just to remove an entry
        // from it. Remove is false if the entry is absent, which skips the save.
        if ((record.Held is not null || record.TryLoad()) && record.Value.ListPetPlayItem.Remove(nCharacterDBID)) record.Save();
    }

    public int GetLastEpisode() => LoadEpisodeData().LastEpisode;

    public void SetLastEpisode(int nEpisode)
    {
        LoadEpisodeData().LastEpisode = nEpisode;
        SaveEpisodeData();
    }

    /// <summary>Returns the remaining uses of zone triggers for a character, by trigger id. The dictionary isn't a copy.</summary>
    public Dictionary<int, TriggerUserData.TriggerInfo> GetTriggerData(long nCharacterDBID)
    {
        PreferenceRecord<TriggerUserData> record = m_pTriggerUserData[nCharacterDBID];
        // The record owns this dictionary, so SaveTriggerInfo can change it in place and then save
        // the record.
        if (record.Value.ListCharacterTrigger.TryAdd(nCharacterDBID, [])) record.Save();
        return record.Value.ListCharacterTrigger[nCharacterDBID];
    }

    public void SaveTriggerInfo(long nCharacterDBID, int nTriggerID, int nUseCount, long lRefeatTime)
    {
        Dictionary<int, TriggerUserData.TriggerInfo> triggers = GetTriggerData(nCharacterDBID);
        // An existing TriggerInfo is kept and its fields are overwritten, so references obtained
        // through GetTriggerData stay current.
        triggers.TryAdd(nTriggerID, new());
        TriggerUserData.TriggerInfo trigger = triggers[nTriggerID];
        (trigger.TriggerID, trigger.UseCount, trigger.RefeatTime) = (nTriggerID, nUseCount, lRefeatTime);
        m_pTriggerUserData[nCharacterDBID].Save();
    }

    public void RemoveTriggerData(long nCharacterDBID)
    {
        PreferenceRecord<TriggerUserData> record = m_pTriggerUserData[nCharacterDBID];
        if ((record.Held is not null || record.TryLoad()) && record.Value.ListCharacterTrigger.Remove(nCharacterDBID)) record.Save();
    }

    /// <summary>
    /// Returns zoom and position with which the current character last viewed a zone's map; null if the character hasn't viewed that map yet.
    /// </summary>
    public WorldMapInfoData.WorldMapInfo? GetWorldDataInfo(int nZoneMetaId) => MapViews().GetValueOrDefault(nZoneMetaId);

    public void SaveWorldMapInfoData(int nZoneMetaId, float fScaleRate, Vector3 vPosition, Vector2 vOffset)
    {
        Dictionary<int, WorldMapInfoData.WorldMapInfo> views = MapViews();
        // Zones are added only here, so GetWorldDataInfo returns null for a zone whose view was
        // never saved.
        views.TryAdd(nZoneMetaId, new());
        WorldMapInfoData.WorldMapInfo view = views[nZoneMetaId];
        view.ScaleRate = fScaleRate;
        (view.LocalPositionX, view.LocalPositionY, view.LocalPositionZ) = (vPosition.X, vPosition.Y, vPosition.Z);
        (view.UIOffsetX, view.UIOffsetY) = (vOffset.X, vOffset.Y);
        SaveWorldMapInfoData();
    }

    Dictionary<int, WorldMapInfoData.WorldMapInfo> MapViews()
    {
        // Adds the character's dictionary in memory without saving it, so looking up a view writes
        // nothing. SaveWorldMapInfoData stores it together with the view.
        LoadWorldMapInfoData().ListWorldMapInfo.TryAdd(CharacterDbID, []);
        return LoadWorldMapInfoData().ListWorldMapInfo[CharacterDbID];
    }
}
