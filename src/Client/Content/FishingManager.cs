using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using item_meta;

namespace Ardo.Content;

/// <summary>Leads the player's casts: what the rod does, when the server is asked about a fish, and how fishing ends.</summary>
public sealed class FishingManager : SingletonMB<FishingManager>
{
    public const int HOOKED = 1, MISSED = 2;

    const string FISHING_START = "fishing_start", FISHING_LOOP = "fishing_loop", FISHING_END = "fishing_end";
    const int TITLE = 20109, RIDES = 22314, NO_BAIT = 22312, BAG_FULL = 76703;

    Routine? m_coEnd;

    /// <summary>This cast is the last one.</summary>
    public bool p_IsFinish { get; private set; }

    /// <summary>What came of this cast; 0 until the server has told.</summary>
    public int p_ReceiveRewardState { get; private set; }

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>Whether the player can cast; if not, he is told why.</summary>
    public static bool CheckEnableFishing()
    {
        int refusal = Pc?.p_UnitData.IsVehicle() != false ? RIDES : GetDecoyDbID() == 0 ? NO_BAIT : InventoryManager.Instance.IsInventoryFull() ? BAG_FULL : 0;
        if (refusal != 0) MsgBoxUI.Show(LocalizeText.Translation(TITLE), LocalizeText.Translation(refusal));
        return refusal == 0;
    }

    public void StartFishing()
    {
        if (Pc is not { } pc || !CheckEnableFishing()) return;
        p_IsFinish = false;
        pc.p_UnitParts?.AttachFishingRod();
        NetworkManager.Instance?.cn_start_fishing(fishing_type.fishing);
        pc.CommandFishing();
    }

    /// <summary>The rod's part of one cast: out, waiting for a bite, and back.</summary>
    public IEnumerator FishingRoutine(PCController pc)
    {
        UnitSkill skill = pc.p_UnitSkill;
        p_ReceiveRewardState = 0;
        pc.p_UnitParts?.playFishingrodAni(FISHING_START);
        while (skill.p_eState == UnitSkill.E_STATE.CastStart) yield return null;
        MessageSender.Instance.GameEnableFishingCatch(true);
        pc.p_UnitParts?.playFishingrodAni(FISHING_LOOP);
        while (!skill.Finished && skill.p_eState < UnitSkill.E_STATE.ShotStart) yield return null;
        MessageSender.Instance.GameEnableFishingCatch(false);
        pc.p_UnitParts?.playFishingrodAni(FISHING_END);
        while (!skill.Finished) yield return null;
    }

    /// <summary>Asks whether a fish is on the hook; where there are none, none is.</summary>
    public void SendHooking()
    {
        if (Pc?.p_TargetProcessor.p_Target is not { } spot) p_ReceiveRewardState = MISSED;
        else NetworkManager.Instance?.cn_skill_fishing_hooking(GetDecoyDbID(), spot.p_UnitData.InstantID, ItemManager.GetElementByType(ItemType_e.FishHook).FirstOrDefault().DbId);
    }

    public void FishingResult(bool bSuccess) => p_ReceiveRewardState = bSuccess ? HOOKED : MISSED;

    /// <summary>The player has had enough.</summary>
    public void Leave()
    {
        p_IsFinish = true;
        EndFishing();
    }

    /// <summary>Draws the line in and puts the rod away.</summary>
    public void EndFishing()
    {
        if (Pc is not { } pc) return;
        p_ReceiveRewardState = 0;
        if (pc.p_UnitSkill.Finished) pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle);
        else pc.shotStartForce();
        m_coEnd ??= StartRoutine(coEndFishing(pc));
    }

    static long GetDecoyDbID() => DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(Pc?.p_UnitData[SyncVar.PC_DECOY_META_ID] ?? 0).FirstOrDefault();

    IEnumerator coEndFishing(PCController pc)
    {
        do yield return null;
        while (pc.Live() is { p_UnitSkill.Finished: false });
        m_coEnd = null;
        if (pc.Live() is null) yield break;
        pc.p_UnitParts?.RemovePartsItem(EquipType_e.Tool);
        pc.UpdateProjectionShadowRender();
        pc.p_TargetProcessor.ClearTarget();
        NetworkManager.Instance?.cn_stop_fishing(fishing_type.fishing);
        MessageSender.Instance.FishingEnd(leaveSpot: false);
    }
}
