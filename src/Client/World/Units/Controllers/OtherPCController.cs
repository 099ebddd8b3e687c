using Ardo.Wire;

namespace Ardo.World;

/// <summary>Controls the character of another player by the messages of the server.</summary>
public class OtherPCController : MonsterController
{
    /// <summary>Seconds after the last attack until the character puts his weapon away.</summary>
    const float BATTLE_ENDS = 5;

    bool m_bBattle;
    float m_fSinceBattle;

    public override bool IsBattle => m_bBattle;

    public override eControllerType GetControllerType() => eControllerType.PLAYER;

    /// <summary>Makes the character draw his weapon or put it away. A forced change is visible at once, whatever he is doing.</summary>
    public void SetBattleMode(bool bBattle, bool isForce = false)
    {
        m_fSinceBattle = 0;
        if (m_bBattle == bBattle) return;
        m_bBattle = bBattle;
        if (isForce || p_UnitState.IsIdle()) p_UnitState.ChangeStance();
    }

    public override void OnDead() => SetBattleMode(false);

    /// <summary>Puts the character's weapon away, because he has mounted a vehicle or dismounted.</summary>
    public virtual void OnVehicle(bool bRide)
    {
        SetBattleMode(false);
        checkShadowOption();
        MessageSender.Instance.GameUpdateUnitStatusVehicle(p_UnitData.InstantID);
    }

    /// <summary>Puts the character's weapon away, because he has sat down on a chair or stood up.</summary>
    public void OnChair() => SetBattleMode(false);

    /// <summary>Shows the fishing rod as long as the server reports that the character is fishing.</summary>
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
        foreach (Node? animal in (ReadOnlySpan<Node?>)[PetHandler.Instance.GetPetAgent(p_UnitData.InstantID)?.Node, p_UnitState.p_VehicleController?.Node])
            foreach (Renderer renderer in animal?.GetAll<Renderer>(below: true, inactive: true) ?? []) renderer.CastsShadow = bOn;
    }

    public override void playAni_OnLoadingComplete()
    {
        UnitManager.UpdateParts(this);
        base.playAni_OnLoadingComplete();
        if (p_UnitData.IsVehicle()) p_UnitState.ChangeVehicleMode(p_UnitData[SyncVar.PC_VEHICLE_META_ID]);
        else if (p_UnitData[SyncVar.PC_COSTUME_CHAIR_META_ID] is not 0 and var chair) p_UnitState.ChangeChair(chair);
        if (p_UnitData.IsFishingState) UpdateFishingRod();
        // The fighting spirit may have been activated before the model was loaded, so its effect is attached here.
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
