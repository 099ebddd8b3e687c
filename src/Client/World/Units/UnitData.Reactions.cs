/*
 * Applies the variables that the server has changed on a unit and lets the client react to them.
 * ExcuteChangeStats stores the batch, picks a handler for each variable by the owner's controller
 * type, and then passes the same changes to the handlers for the player's own character if the
 * owner is a PCController. The handlers update the owner's model, status bar or pet, or tell the
 * interface by message. Some of them rely on an owner, which is why the batch ends after storing
 * if there is none.
 */
using System.Collections.Frozen;
using Ardo.Wire;
using ardo_define;
using skill_meta;
using Kind = Ardo.World.UnitController.eControllerType;

namespace Ardo.World;

// What happens in the client when the server changes a synchronised value of any unit.
public sealed partial class UnitData
{
    /// <summary>
    /// The handlers by type of unit, because the higher variables have another meaning for each type; <see cref="Kind.NONE"/> stands for all types. Each
    /// handler gets the previous value.
    /// </summary>
    static readonly FrozenDictionary<(Kind, SyncVar), Action<UnitData, int>> s_ChangeStats = new Dictionary<(Kind, SyncVar), Action<UnitData, int>>
    {
        [(Kind.NONE, SyncVar.UNIT_HP)] = (data, before) => data.OnGauge(SyncVar.UNIT_HP, before),
        [(Kind.NONE, SyncVar.UNIT_MAXHP)] = (data, before) => data.OnGauge(SyncVar.UNIT_MAXHP, before),
        [(Kind.NONE, SyncVar.UNIT_META_ID_DISPLAY)] = (data, before) => data.OnDisplay(before),
        [(Kind.NONE, SyncVar.UNIT_STATE_STUN)] = (data, _) => data.m_Owner?.p_UnitState.OnStun(),
        [(Kind.NONE, SyncVar.UNIT_GUILD_EMBLEM)] = (data, _) => MessageSender.Instance.GameUpdateUnitStatusGuild(data.InstantID),
        [(Kind.NONE, SyncVar.UNIT_ALLIANCE_EMBLEM)] = (data, _) => MessageSender.Instance.GameUpdateUnitStatusGuild(data.InstantID),
        [(Kind.PLAYER, SyncVar.UNIT_GUILD_DB_ID2)] = (_, _) => MessageSender.Instance.GameUpdateUnitNameColor(),
        [(Kind.PLAYER, SyncVar.UNIT_BIT_FLAG)] = (data, _) => data.OnFlags(),
        [(Kind.PLAYER, SyncVar.PC_FIGHTING_SPIRIT_STATUS)] = (data, _) =>
            data.UpdateFightingSpiritStatus((FightingSpiritStatusType_e)data[SyncVar.PC_FIGHTING_SPIRIT_STATUS]),
        [(Kind.PLAYER, SyncVar.PC_RACING_BOOST_STATUS)] = (_, _) => UpdateRacingGameBooster(),
        [(Kind.PLAYER, SyncVar.PC_PET_META_ID)] = (data, _) => data.OnPet(),
        [(Kind.PLAYER, SyncVar.PC_PREMIUMTICKET_META_ID)] = (_, _) => MessageSender.Instance.GameUpdateUnitNameColor(),
        [(Kind.CREATURE, SyncVar.CREATURE_SHIELD_GAUGE)] = (data, before) => data.OnShield(before),
        [(Kind.GIMMICK, SyncVar.GIMMICK_OBJECT_STATE)] = (data, _) =>
            (data.m_Owner as GimmickController)?.ChangeState((ObjectStateType_e)data[SyncVar.GIMMICK_OBJECT_STATE]),
        [(Kind.CROP, SyncVar.CROPS_COMPLETE_TIME2)] = (data, _) => (data.m_Owner as CropController)?.UpdateState(),
        [(Kind.CROP, SyncVar.CROPS_SLOT_OPEN)] = (data, _) => (data.m_Owner as CropController)?.UpdateState(),
    }.ToFrozenDictionary();

    /// <summary>Stores all new values first, then calls their handlers in the order of the variables.</summary>
    public void ExcuteChangeStats(IReadOnlyDictionary<SyncVar, int> values)
    {
        (SyncVar Variable, int Before)[] changes = [.. values.Keys.Order().Select(variable => (variable, this[variable]))];
        // The previous values have to be copied before this line, which overwrites them. Storing
        // the whole batch first lets a handler read other variables too: both halves of a 64-bit
        // number are new by the time either is handled.
        foreach ((SyncVar variable, int value) in values) this[variable] = value;
        if (m_Owner is not { } unit) return;
        // A handler for the unit's own type replaces the general one and isn't added to it. For a
        // creature, CREATURE_SHIELD_GAUGE is found directly, while UNIT_HP has no CREATURE entry
        // and falls back to NONE. A variable without either entry is only stored.
        foreach ((SyncVar variable, int before) in changes)
            (s_ChangeStats.GetValueOrDefault((unit.GetControllerType(), variable)) ?? s_ChangeStats.GetValueOrDefault((Kind.NONE, variable)))?.Invoke(this,
                before);
        if (unit is PCController pc) ExcuteChangeStatsPC(pc, changes);
    }

    /// <summary>Shows the effect of the fighting spirit on the character, or removes it.</summary>
    public void UpdateFightingSpiritStatus(FightingSpiritStatusType_e eStatusType)
    {
        // Any status other than FightingSpiritStatus_Ing takes the effect off. The effect to
        // attach depends on the soul skill that is equipped at this moment.
        if (eStatusType == FightingSpiritStatusType_e.FightingSpiritStatus_Ing)
            m_Owner?.p_UnitRender.OnAttachBerserkerEffect(this[SyncVar.PC_EQUIP_SOULSKILL_META_ID]);
        else m_Owner?.p_UnitRender.OnDetachBerserkerEffect();
        (m_Owner as PCController)?.SetSpiritStatus(eStatusType);
    }

    /// <summary>Gives the unit the model and the actions of the unit into which it was transformed.</summary>
    public void changeTransform()
    {
        m_Owner?.changeTransform();
        MessageSender.Instance.NotifyTransformMetaId(InstantID, this[SyncVar.UNIT_META_ID_DISPLAY]);
        MessageSender.Instance.HideAndSeekEffect(InstantID);
    }

    static void UpdateRacingGameBooster() => MessageSender.Instance.RacingBoostUpdate();

    void OnGauge(SyncVar variable, int before)
    {
        // The owner can't be null here, because ExcuteChangeStats calls no handler without one.
        if (this[variable] != before) UnitManager.UpdateStatusBar(m_Owner!, bRevival: false);
    }

    void OnShield(int before)
    {
        OnGauge(SyncVar.CREATURE_SHIELD_GAUGE, before);
        m_Owner?.p_UnitRender.ShowShield();
        // Only the step from a positive shield to none counts as breaking: 30 to 0 does, but 30 to
        // 10 or 0 to 0 doesn't.
        if (before > 0 && Shield <= 0) (m_Owner as MonsterController)?.OnShieldBroken();
    }

    void OnDisplay(int before)
    {
        // This also holds when a transformation ends, for example from 1200 back to 0;
        // DisplayMetaData is then the unit's own row again.
        if (this[SyncVar.UNIT_META_ID_DISPLAY] != before) changeTransform();
    }

    void OnFlags()
    {
        MessageSender.Instance.GameUpdateUnitStatusWanted(InstantID);
        // A PCController is also an OtherPCController, so the player's own character has to be
        // excluded explicitly.
        if (m_Owner is OtherPCController player and not PCController) player.UpdateFishingRod();
    }

    void OnPet()
    {
        // An id of 0 means that there is no pet, so the present one is deleted. The owner's shadow
        // is checked again in both cases.
        if (this[SyncVar.PC_PET_META_ID] is not 0 and var pet) PetHandler.Instance.Create(m_Owner!, pet);
        else PetHandler.Instance.DeletePet(InstantID);
        m_Owner!.checkShadowOption();
    }
}
