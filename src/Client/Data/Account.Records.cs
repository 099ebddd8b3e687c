/*
 * Keeps per-character choices in four local records: pet toys, the last episode, triggers and map
 * views. The methods fetch the live record through its Load method, change it in place and then
 * call the matching Save method; a change without that call stays in memory only. Pet toys,
 * triggers and map views are keyed by the character's database id, while the last episode is one
 * number for the whole record.
 */
namespace Ardo.Data;

// Choices that the device remembers for each character.
public sealed partial class Account
{
    readonly LocalRecord<PetPlayItemUserData> m_pPetPlayItemData = new("PetPlayItemData");
    readonly LocalRecord<LastEpisodeInfo> m_pLastEpisodeInfo = new("EpisodeData");
    readonly LocalRecord<TriggerUserData> m_pTriggerUserData = new("TriggerData");
    readonly LocalRecord<WorldMapInfoData> m_pWorldMapInfoData = new("WorldMapInfoData");

    /// <summary>
    /// May be null, unlike the result of LoadPetPlayItemData, so callers have to check it.
    /// </summary>
    public PetPlayItemUserData? GetPetPlayItemUserData => m_pPetPlayItemData.Held;

    public TriggerUserData? GetTriggerUserData => m_pTriggerUserData.Held;

    // A record is read when it is first needed; who changes a live one saves it.
    public PetPlayItemUserData LoadPetPlayItemData() => m_pPetPlayItemData.Value;

    public void SavePlayPetItemData() => m_pPetPlayItemData.Save();

    public LastEpisodeInfo LoadEpisodeData() => m_pLastEpisodeInfo.Value;

    public void SaveEpisodeData() => m_pLastEpisodeInfo.Save();

    public TriggerUserData LoadTriggerUserData() => m_pTriggerUserData.Value;

    public void SaveTriggerData() => m_pTriggerUserData.Save();

    public WorldMapInfoData LoadWorldMapInfoData() => m_pWorldMapInfoData.Value;

    public void SaveWorldMapInfoData() => m_pWorldMapInfoData.Save();

    public int GetPetPlayItemData() => GetPetPlayItemData(CharacterDbID);

    /// <summary>The pet toy that a character uses; 0 for none.</summary>
    public int GetPetPlayItemData(long nCharacterDBID)
    {
        Dictionary<long, int> toys = LoadPetPlayItemData().ListPetPlayItem;
        // Looking up an unknown character writes to the record: the first call for id 7 adds 7
        // with toy 0 and saves, and a second call finds the entry and saves nothing.
        if (toys.TryAdd(nCharacterDBID, 0)) SavePlayPetItemData();
        return toys[nCharacterDBID];
    }

    public void SaveSelectPetPlayItem(int nItemMetaID) => SaveSelectPetPlayItem(CharacterDbID, nItemMetaID);

    public void SaveSelectPetPlayItem(long nCharacterDBID, int nItemMetaID)
    {
        LoadPetPlayItemData().ListPetPlayItem[nCharacterDBID] = nItemMetaID;
        SavePlayPetItemData();
    }

    public void RemovePetPlayItemData(long nCharacterDBID)
    {
        // Saves only if there was an entry to remove.
        if (LoadPetPlayItemData().ListPetPlayItem.Remove(nCharacterDBID)) SavePlayPetItemData();
    }

    public int GetLastEpisode() => LoadEpisodeData().LastEpisode;

    public void SetLastEpisode(int nEpisode)
    {
        LoadEpisodeData().LastEpisode = nEpisode;
        SaveEpisodeData();
    }

    /// <summary>The live records of a character's triggers.</summary>
    public Dictionary<int, TriggerUserData.TriggerInfo> GetTriggerData(long nCharacterDBID)
    {
        Dictionary<long, Dictionary<int, TriggerUserData.TriggerInfo>> characters = LoadTriggerUserData().ListCharacterTrigger;
        // An unknown character gets an empty set, which is saved at once, so the result is never
        // null. Callers receive the stored dictionary itself and have to call SaveTriggerData
        // after changing it.
        if (characters.TryAdd(nCharacterDBID, [])) SaveTriggerData();
        return characters[nCharacterDBID];
    }

    /// <summary>
    /// Creates the trigger's entry if it is missing and overwrites all its values. The count
    /// replaces the old one and isn't added to it: saving 3 over 2 leaves 3.
    /// </summary>
    public void SaveTriggerInfo(long nCharacterDBID, int nTriggerID, int nUseCount, long lRefeatTime)
    {
        Dictionary<int, TriggerUserData.TriggerInfo> triggers = GetTriggerData(nCharacterDBID);
        triggers.TryAdd(nTriggerID, new());
        TriggerUserData.TriggerInfo trigger = triggers[nTriggerID];
        (trigger.TriggerID, trigger.UseCount, trigger.RefeatTime) = (nTriggerID, nUseCount, lRefeatTime);
        SaveTriggerData();
    }

    public void RemoveTriggerData(long nCharacterDBID)
    {
        if (LoadTriggerUserData().ListCharacterTrigger.Remove(nCharacterDBID)) SaveTriggerData();
    }

    /// <summary>How the character in play last looked at a zone's map.</summary>
    public WorldMapInfoData.WorldMapInfo? GetWorldDataInfo(int nZoneMetaId) => MapViews().GetValueOrDefault(nZoneMetaId);

    /// <summary>
    /// Replaces the zone's view for the character in play, so CharacterDbID has to be set before.
    /// Position and offset are stored as single numbers, from which a reader has to rebuild the
    /// vectors.
    /// </summary>
    public void SaveWorldMapInfoData(int nZoneMetaId, float fScaleRate, Vector3 vPosition, Vector2 vOffset)
    {
        Dictionary<int, WorldMapInfoData.WorldMapInfo> views = MapViews();
        views.TryAdd(nZoneMetaId, new());
        WorldMapInfoData.WorldMapInfo view = views[nZoneMetaId];
        view.ScaleRate = fScaleRate;
        (view.LocalPositionX, view.LocalPositionY, view.LocalPositionZ) = (vPosition.X, vPosition.Y, vPosition.Z);
        (view.UIOffsetX, view.UIOffsetY) = (vOffset.X, vOffset.Y);
        SaveWorldMapInfoData();
    }

    /// <summary>
    /// Adds an empty set for a new character without saving it; it reaches the device with the next
    /// SaveWorldMapInfoData. Merely reading a view therefore writes nothing.
    /// </summary>
    Dictionary<int, WorldMapInfoData.WorldMapInfo> MapViews()
    {
        LoadWorldMapInfoData().ListWorldMapInfo.TryAdd(CharacterDbID, []);
        return LoadWorldMapInfoData().ListWorldMapInfo[CharacterDbID];
    }
}
