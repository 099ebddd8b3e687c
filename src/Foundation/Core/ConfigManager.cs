/*
 * Gives the program one shared set of the content's game constants. LoadConfig has to run once the
 * asset can be loaded; it parses the JSON into config and derives the list of short currencies,
 * and the getters read from these. Until then they answer from a default Config. A reset replaces
 * Instance, so callers should fetch it anew instead of keeping it.
 */
using Ardo.Assets;
using Ardo.Wire;

namespace Ardo.Core;

/// <summary>The game constants from the content.</summary>
public sealed class ConfigManager : GameConstants
{
    readonly List<money_meta.money_type_e> m_listShortMoneyTypes = [];

    /// <summary>
    /// Stays false when the asset is missing or empty, so that a later call tries again.
    /// </summary>
    bool m_bLoaded;

    /// <summary>
    /// The first Instance comes from the property's initialiser, which runs before this body. The
    /// one made by a reset is unloaded, so LoadConfig must be called again.
    /// </summary>
    static ConfigManager() => App.Reset.Add(static () => Instance = new());

    ConfigManager()
    {
    }

    public static ConfigManager Instance { get; private set; } = new();

    public Config config { get; private set; } = new();

    /// <summary>Reads the constants, unless they have already been read.</summary>
    public void LoadConfig()
    {
        if (m_bLoaded) return;
        string text = RuntimeObjectManager.Instance?.Load<DataAsset>("bundle/ardo/ardodata", bErrorLog: true)?.Text ?? "";
        if (text != "")
        {
            // Deserialised into a new object, so that an invalid file doesn't change the current values.
            config = Json.Read<Config>(text) ?? new();
            // Hours run from 0 to 23, so 24 throws. m_bLoaded is still false then, and the next
            // call reads the asset again.
            if (config.reset_hour is < 0 or > 23) throw new InvalidDataException($"reset_hour {config.reset_hour} is no hour.");
            m_bLoaded = true;
        }
        // Also runs without a file; clearing first keeps repeated calls from adding entries twice.
        // Names unknown to the enum are skipped.
        m_listShortMoneyTypes.Clear();
        foreach (string name in config.money_type_short)
            if (Enum.TryParse(name, out money_meta.money_type_e type)) m_listShortMoneyTypes.Add(type);
    }

    public int GetTranscendExpItemNeedExp() => config.transcend.transcendequip_equip_exp_item_need_exp;

    public int GetCostumeBuffMaxCount() => config.costume.buff.Count;

    /// <summary>
    /// Valid from 0 to GetCostumeBuffMaxCount() - 1; other indices throw.
    /// </summary>
    public CostumeValue.Buff GetCostumeBuff(int nIndex) => config.costume.buff[nIndex];

    public int GetCostumeGachaTicketID() => config.costume.costumegacha_ticket_storeproduct_ID;

    public int GetCostumeChairGachaTicketID() => config.costume.costumegacha_ticket_Chair_storeproduct_ID;

    public int GetCostumeGachaWingTicketID() => config.costume.costumegacha_ticket_Wing_storeproduct_ID;

    /// <summary>
    /// Unlike in GetCostumeBuff, an index outside the list gives 0.
    /// </summary>
    public int GetHeroCardRewardSelection(int nIndex) => config.herocard.reward.ElementAtOrDefault(nIndex)?.RewardSection ?? 0;

    public int GetFarmOpenDiamond() => config.farm.open_diamond;

    public Fishing GetFishing() => config.fishing;

    public Potential GetPotential() => config.potential;

    public SlotOpenLevel_Skill GetSlotOpenLevel_Skill() => config.slotOpenLevel_Skill;

    public Spirit GetSpirit() => config.spirit;

    public int GetMaxFriend() => config.social.max_friend;

    public CharacterDefaultEquips? GetChacaterDefaultEquips(int characterMetaId) =>
        config.character_default_equip.Find(equips => equips.character_meta_id == characterMetaId);

    public int GetDungeonFirstAddDp() => config.dungeon.complete_1st_addDP;

    public Making GetMakingData() => config.making;

    public int GetGrindLockMetaID() => config.grind_lock_item_meta_id;

    public int GetGrindNeedCount() => config.grind_lock_item_need_count;

    public Plate GetPlateInfo() => config.plate;

    /// <summary>Whether the widget for this currency has a short background.</summary>
    public bool IsMoneyTypeShort(money_meta.money_type_e moneyType) => m_listShortMoneyTypes.Contains(moneyType);
}
