using Ardo.Wire;

namespace Ardo.World;

/// <summary>Leads the character of another player, as the server tells.</summary>
public class OtherPCController : MonsterController
{
    /// <summary>Seconds after the last blow until the weapon goes down.</summary>
    const float BATTLE_ENDS = 5;

    bool m_bBattle;
    float m_fSinceBattle;

    public override bool IsBattle => m_bBattle;

    public override eControllerType GetControllerType() => eControllerType.PLAYER;

    /// <summary>Takes the weapon up or down; a forced change shows at once, whatever the character does.</summary>
    public void SetBattleMode(bool bBattle, bool isForce = false)
    {
        m_fSinceBattle = 0;
        if (m_bBattle == bBattle) return;
        m_bBattle = bBattle;
        if (isForce || p_UnitState.IsIdle()) p_UnitState.Resume();
    }

    public override void OnDead() => SetBattleMode(false);

    /// <summary>The character has got on a mount, or off it.</summary>
    public virtual void OnVehicle(bool bRide)
    {
        SetBattleMode(false);
        MessageSender.Instance.GameUpdateUnitStatusVehicle(p_UnitData.InstantID);
    }

    /// <summary>The character has sat down on its chair, or got up; weapons rest meanwhile.</summary>
    public void OnChair() => SetBattleMode(false);

    /// <summary>The rod is in the hand for as long as the server says that the character fishes.</summary>
    public void UpdateFishingRod()
    {
        if (p_UnitData.IsFishingState)
        {
            p_UnitParts?.AttachFishingRod();
            p_UnitParts?.playFishingrodAni("fishing_idle");
        }
        else if (!p_UnitState.IsGather()) p_UnitParts?.RemovePartsItem(item_meta.EquipType_e.Tool);
        if (p_UnitState.IsIdle()) p_UnitState.Resume();
    }

    public override void setShadow(bool bOn)
    {
        base.setShadow(bOn);
        if (PetHandler.Instance.GetPetAgent(p_UnitData.InstantID) is not { } pet) return;
        foreach (Renderer renderer in pet.Node.GetAll<Renderer>(below: true, inactive: true)) renderer.CastsShadow = bOn;
    }

    public override void playAni_OnLoadingComplete()
    {
        UnitManager.UpdateParts(this);
        base.playAni_OnLoadingComplete();
        if (p_UnitData.IsVehicle()) p_UnitState.ChangeVehicleMode(p_UnitData[SyncVar.PC_VEHICLE_META_ID]);
        else if (p_UnitData[SyncVar.PC_COSTUME_CHAIR_META_ID] is not 0 and var chair) p_UnitState.ChangeChair(chair);
        if (p_UnitData.IsFishingState) UpdateFishingRod();
        // The fury may have begun before anybody could see it.
        if (p_UnitData[SyncVar.PC_FIGHTING_SPIRIT_STATUS] == (int)skill_meta.FightingSpiritStatusType_e.FightingSpiritStatus_Ing)
            p_UnitRender.OnAttachBerserkerEffect(p_UnitData[SyncVar.PC_EQUIP_SOULSKILL_META_ID]);
        PetHandler.Instance.Create(this, p_UnitData[SyncVar.PC_PET_META_ID]);
        checkShadowOption();
        if (this is not PCController) MessageSender.Instance.LoadCompleteOtherPC(p_UnitData.InstantID);
    }

    protected override void Update()
    {
        if (!m_bBattle) return;
        m_fSinceBattle += Clock.Delta;
        if (m_fSinceBattle > BATTLE_ENDS && p_UnitState.IsIdle()) SetBattleMode(false);
    }
}
