/*
 * Reacts to changed variables of the player's own character with messages to the interface,
 * sounds, effects and updates of the managers. ExcuteChangeStats hands over a batch after it has
 * stored all values and called the handlers for units in general. ExcuteChangeStatsPC then looks
 * up each variable in two tables, one of handlers and one of moneys, and ends with a single update
 * of the inventory and the character info. Handlers get only the previous value and read the new
 * one from the unit's data, so the data must be stored before they run.
 */
using System.Collections.Frozen;
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Options;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using money_meta;

namespace Ardo.World;

// What happens in the client when the server changes a synchronised value of the player's own character.
public sealed partial class UnitData
{
    const string LEVEL_UP_SOUND = "bundle/sound/ui/ui_levelup_new";
    const float LEVEL_UP_VOLUME = 0.6f;

    /// <summary>The most levels that are handled at once, in case the server sends a wrong value.</summary>
    const int MOST_LEVELS = 100;

    /// <summary>
    /// The handlers by variable; each gets the variable's previous value. A 64-bit number takes two variables, and its handler belongs to the lower half.
    /// </summary>
    static readonly FrozenDictionary<SyncVar, Action<PCController, int>> s_ChangeStatsPC = new Dictionary<SyncVar, Action<PCController, int>>
    {
        [SyncVar.UNIT_LEVEL] = OnLevel,
        [SyncVar.UNIT_STATE_SILENCE] = (pc, _) => BuffManager.Instance?.SendDeBuffInfo(StatType_e.State_Silence, pc.p_UnitData[SyncVar.UNIT_STATE_SILENCE] > 0),
        [SyncVar.UNIT_SKILLCOOLDOWN_RATE] = (pc, before) => pc.SetCooldownSkill(bAll: true, 0, pc.p_UnitData[SyncVar.UNIT_SKILLCOOLDOWN_RATE], before),
        [SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE] = (pc, before) =>
            PCController.SetCooldownSpecialSkill(pc.p_UnitData[SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE], before),
        [SyncVar.PC_EXP2] = (pc, before) => OnGain(pc.p_UnitData, SyncVar.PC_EXP2, before),
        [SyncVar.PC_TRANSCEND_EXP] = (pc, before) =>
        {
            OnGain(pc.p_UnitData, SyncVar.PC_TRANSCEND_EXP, before);
            BadgeManager.Instance.UpdateBadge(eBadgeType.SmeltTranscendTab);
        },
        [SyncVar.PC_GOLD2] = (pc, before) => OnGain(pc.p_UnitData, SyncVar.PC_GOLD2, before),
        [SyncVar.PC_ENERGY] = (_, _) => EnergyManager.Instance.Follow(),
        [SyncVar.PC_MAX_ENERGY_ADD] = (_, _) => EnergyManager.Instance.Follow(),
        [SyncVar.PC_ROLE] = (pc, _) => SkillManager.ChangeCharacterRole((Role_e)pc.p_UnitData[SyncVar.PC_ROLE]),
        [SyncVar.PC_SKILL_POINT_BASIC] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_POINT_ATTACK] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_POINT_DEFENSE] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_POINT_SUPPORT] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_CURRENT_DECK] = (_, _) => SkillManager.ChangeSkillDeck(),
        [SyncVar.PC_SKILL_OPEN_DECK] = (_, _) => MessageSender.Instance.SkillOpenDeck(),
        [SyncVar.PC_EQUIP_SOULSKILL_META_ID] = (pc, _) => MessageSender.Instance.SkillChangeEquip(pc.p_UnitData[SyncVar.PC_EQUIP_SOULSKILL_META_ID]),
        [SyncVar.PC_DECOY_META_ID] = (_, _) => MessageSender.Instance.FishingDecoyEquip(),
        [SyncVar.PC_COMBAT_POWER] = OnCombatPower,
        [SyncVar.PC_PET_META_ID] = (_, _) => MessageSender.Instance.ChangeEquipPetInfo(),
        [SyncVar.PC_ACTIVE_VEHICLE_DB_ID2] = (pc, _) => VehicleManager.ChangeVehicle(pc.p_UnitData.VehicleDbId),
    }.ToFrozenDictionary();

    /// <summary>
    /// Finds the money that a variable holds. Moneys without a variable are left out, and where
    /// several share one, only the first stays, as a key can occur only once. Gold is filed under
    /// PC_GOLD2, the lower half of its 64-bit number, as in the table of handlers.
    /// </summary>
    static readonly FrozenDictionary<SyncVar, money_type_e> s_Moneys = Enum.GetValues<money_type_e>()
        .Where(money => GameDataFunc.MoneyVariable(money) != 0).DistinctBy(GameDataFunc.MoneyVariable)
        .ToFrozenDictionary(money => money == money_type_e.gold ? SyncVar.PC_GOLD2 : GameDataFunc.MoneyVariable(money));

    static void ExcuteChangeStatsPC(PCController pc, (SyncVar Variable, int Before)[] changes)
    {
        // A batch may repeat a value that hasn't changed, and nothing filters it out here.
        // Handlers that must react only to a real change compare with the previous value
        // themselves.
        foreach ((SyncVar variable, int before) in changes)
        {
            s_ChangeStatsPC.GetValueOrDefault(variable)?.Invoke(pc, before);
            // The two tables don't exclude each other: a money's variable may have run a handler
            // just before.
            if (!s_Moneys.TryGetValue(variable, out money_type_e money)) continue;
            MessageSender.Instance.MenuRefreshAsset(money, GameDataFunc.GetMoneyValue(money));
            MessageSender.Instance.MenuMoneyMsgBoxChangeGoods(money, GameDataFunc.GetMoneyValue(money));
        }
        // Called once for the whole batch, after the last handler, with the variables in ascending
        // order.
        InventoryManager.Instance.OnUpdatePlayer([.. changes.Select(change => change.Variable)]);
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: false);
    }

    /// <summary>Reports changed experience or gold to the HUD, which shows the gain.</summary>
    static void OnGain(UnitData data, SyncVar variable, int before)
    {
        bool exp = variable != SyncVar.PC_GOLD2;
        // For a 64-bit number, before is only the lower 32 bits, which is enough to notice a
        // change but not to work out a gain. So the new total is sent: gold that rises from 500 to
        // 620 goes out as 620.
        if (data[variable] != before) MessageSender.Instance.GameChangeExpGold(exp, exp ? data.Experience : data.Gold, bInit: false);
    }

    static void OnLevel(PCController pc, int before)
    {
        EnergyManager.Instance.Follow(); // the limit of energy depends on the level
        // A level that stayed the same or fell ends here, with only the energy updated.
        if (pc.p_UnitData.Level <= before) return;
        SoundManager.Instance?.PlayUISound(LEVEL_UP_SOUND, LEVEL_UP_VOLUME);
        pc.p_UnitRender.OnLevelUpEffect(Vector3.Zero);
        int level = pc.p_UnitData.Level;
        EventLogManager.Send_Char_LevelUp(before, pc.p_UnitData.Experience);
        ContentsOpenManager.Instance.OpenContentsFromPlayer(level);
        // Collects what opens at each level gained, not just at the last one: from 4 to 6 the
        // range starts at 5 and counts 2, which gives 5 and 6. From 10 to 500 the count is cut to
        // 100, which gives 11 to 110. The subtraction is done in long, so that an extreme previous
        // value can't overflow it.
        List<LevelContentsPreviewData> opened =
            [.. Enumerable.Range(Math.Max(0, before) + 1, (int)Math.Min((long)level - before, MOST_LEVELS))
                .SelectMany(ContentsPreviewManager.Instance.GetContentsOpenDatasFromLevelUP)];
        UIManager.Instance?.Open<LevelUpUI, LevelUpUI.LevelUpUIParam>(eUI_TYPE.LevelUp, new(opened));
        QuestManager.Instance.GetQuestHandler.CheckLevelUp();
        SkillManager.Instance.AutoEquipSkill();
        SkillManager.Instance.UpdateBadage();
        BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventJumpingTab); // this event is only for certain levels
        // The quick slot gets the best potion for the new level, also for players who don't use auto-play.
        InventoryManager.EquipBestPotion(level, above: before);
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false); // a skill slot may be unlocked at this level
    }

    static void OnCombatPower(PCController pc, int before)
    {
        int power = pc.p_UnitData[SyncVar.PC_COMBAT_POWER];
        // Without this check, a repeated value would announce a change from, say, 900 to 900.
        if (power == before) return;
        LogicManager.ShowCombatUi(before, power);
        pc.p_TargetProcessor.UpdateTargetWarning();
        MessageSender.Instance.GameUpdateUnitStatusCombatPower();
        MessageSender.Instance.GameUpdateUnitBossCombatPower();
    }
}
