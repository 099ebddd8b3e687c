using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_skill;
using item_meta;
using skill_meta;

namespace Ardo.World;

/// <summary>Controls the player's fishing: the animation of the rod, the requests to the server, and the end.</summary>
public sealed partial class FishingManager : SingletonMB<FishingManager>
{
    public const int HOOKED = 1, MISSED = 2;

    const string FISHING_START = "fishing_start", FISHING_LOOP = "fishing_loop", FISHING_END = "fishing_end";
    const string USE_HOOK = "_use_fishing_hook_item";
    const int FISHING = 79206, RIDES = 22314, NO_BAIT = 22312, CHOOSE_BAIT = 51895;

    Routine? m_coFishingRoutine, m_coEnd;

    /// <summary>Whether the player has pulled the line during this cast.</summary>
    bool m_isCatchingClick;

    /// <summary>Whether the player is fishing, also between two casts.</summary>
    bool m_isFishing;

    /// <summary>Index of the configured time at which the next fish bites; −1 if it isn't known.</summary>
    int m_nFishingPointIndex = -1;

    /// <summary>Whether fishing ends after this cast.</summary>
    public bool p_IsFinish { get; private set; }

    /// <summary>The result of this cast, HOOKED or MISSED; 0 until the server has answered.</summary>
    public int p_ReceiveRewardState { get; private set; }

    /// <summary>Whether the character is at a fishing spot.</summary>
    public bool p_IsEnterFishing { get; private set; }

    /// <summary>Whether the player uses hooks, which catch fish automatically. Saved for each character.</summary>
    public static bool UsesHook
    {
        get => Preferences.GetInt(DataManager.Instance.Player?.UnitName + USE_HOOK, 1) == 1;
        set => Preferences.Set(DataManager.Instance.Player?.UnitName + USE_HOOK, value ? 1 : 0);
    }

    /// <summary>Whether the tutorial is explaining how to fish. Meanwhile, the progress bar stops at the best moment to pull.</summary>
    public static bool IsExplained => TutorialManager.Instance.GuideCondition == ardo_define.DisplayUIType_e.Fishing;

    static PCController? Pc => UnitManager.Instance?.PC;

    static int Bait => DataManager.Instance.Player?[SyncVar.PC_DECOY_META_ID] ?? 0;

    public void Initialize()
    {
        Clear();
        InitDecoyReward();
        InitEmoticon();
    }

    public void Clear()
    {
        (p_IsFinish, m_isCatchingClick, p_ReceiveRewardState, m_nFishingPointIndex) = (false, false, 0, -1);
        ReleaseRoutine();
    }

    public void ReleaseRoutine()
    {
        m_coFishingRoutine?.Stop();
        m_coFishingRoutine = null;
    }

    public void SetFinish() => p_IsFinish = true;

    public void SetFishingRateIndex(int nIndex) => m_nFishingPointIndex = nIndex;

    /// <summary>Returns the seconds from the cast until the fish bites; 0 if they aren't known.</summary>
    public float GetFishingSuccessStartTime() =>
        (ConfigManager.Instance.GetFishing().fishingpointlist.ElementAtOrDefault(m_nFishingPointIndex)?.occurrenceTime ?? 0) * 0.001f;

    /// <summary>Whether bait is equipped. If not, tells the player what is missing.</summary>
    public static bool ExistFishDecoy()
    {
        if (Bait > 0 && ItemManager.GetItemTotalCount(Bait) > 0) return true;
        return ItemManager.GetElementByType(ItemType_e.Decoy).Exists(static bait => bait.Count > 0)
            ? ShowFailMessage(CHOOSE_BAIT, () => Combat.InGameInfoUI.Current?.m_bottomInfo.m_FishingInfo.ShowBaits()) : ShowFailMessage(NO_BAIT);
    }

    /// <summary>Whether the player can cast. If he can't, tells him why.</summary>
    public static bool CheckEnableFishing()
    {
        if (Pc?.p_UnitData.IsVehicle() != false) return ShowFailMessage(RIDES);
        if (!ExistFishDecoy()) return false;
        if (!InventoryManager.Instance.IsInventoryFull() || TutorialManager.Instance.IsGuide) return true;
        MenuManager.OfferInventory();
        return false;
    }

    public void StartFishing(Action? onStarted = null)
    {
        if (Pc is not { } pc || !CheckEnableFishing()) return;
        MessageSender.Instance.MenuAutoOff(true);
        Clear();
        m_isFishing = true;
        pc.p_UnitParts?.AttachFishingRod();
        NetworkManager.Instance?.cn_start_fishing(fishing_type.fishing);
        InputManager.Instance?.InputFishing();
        onStarted?.Invoke();
    }

    /// <summary>Pulls the line in and puts the rod away.</summary>
    public void EndFishing(Action? onCallback = null)
    {
        (p_ReceiveRewardState, m_nFishingPointIndex) = (0, -1);
        if (Pc is not { } pc) return;
        if (pc.p_UnitSkill.Finished) pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle);
        else pc.shotStartForce();
        if (m_coEnd is { Done: false }) return;
        m_coEnd = StartRoutine(coEndFishing(pc, onCallback));
    }

    /// <summary>Ends fishing at the player's request.</summary>
    public void Leave()
    {
        SetFinish();
        EndFishing();
    }

    public void EnterFishingSpot(fishing_type type)
    {
        p_IsEnterFishing = true;
        MessageSender.Instance.GameEnableFishingStart(true);
        TutorialManager.Instance.CheckAndStartGuideQuest(eUI_TYPE.InGameInfo);
        if (Pc?.p_UnitData.IsVehicle() == true) NetworkManager.Instance?.cq_zone_vehicle(0, 0);
    }

    public void LeaveFishingSpot(fishing_type type)
    {
        p_IsEnterFishing = false;
        MessageSender.Instance.GameEnableFishingStart(false);
        if (Pc?.p_UnitState.IsFishing() == true) MessageSender.Instance.FishingEnd(leaveSpot: true);
    }

    public void FishingResult(sn_skill_fishing_hooking packet)
    {
        p_ReceiveRewardState = packet.Hooking_success ? HOOKED : MISSED;
        if (Pc is { } pc && m_dicEmoticon.TryGetValue(packet.Hooking_success, out int emoticon))
            MessageSender.Instance.GameEnableEmoticon(pc.p_UnitData.InstantID, emoticon);
    }

    /// <summary>Plays the animations of the rod for one cast: throwing the line out, waiting for a bite, and pulling the line in.</summary>
    public Routine FishingRoutine(skill_data skillMeta)
    {
        ReleaseRoutine();
        m_isCatchingClick = false;
        return m_coFishingRoutine = StartRoutine(coFishing());
    }

    public void OnClickCatching(bool bClick) => m_isCatchingClick = bClick;

    /// <summary>Asks the server whether a fish was caught. Without a fishing spot the cast counts as missed.</summary>
    public void SendCatching()
    {
        if (Pc?.p_TargetProcessor.p_Target is not { } spot) p_ReceiveRewardState = MISSED;
        else NetworkManager.Instance?.cn_skill_fishing_hooking(GetDecoyDbID(), spot.p_UnitData.InstantID, GetHookDbID());
    }

    /// <summary>Asks the server for the result at the end of a cast. If the player has pulled the line, the result has been requested already.</summary>
    public void SendHooking()
    {
        if (!m_isCatchingClick) SendCatching();
    }

    public static long GetDecoyDbID() => DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(Bait).FirstOrDefault();

    public static long GetHookDbID() => UsesHook ? ItemManager.GetElementByType(ItemType_e.FishHook).FirstOrDefault().DbId : 0;

    /// <summary>Ends fishing if a hit or a fall has interrupted the character.</summary>
    protected override void Update()
    {
        if (m_isFishing && m_coEnd is null or { Done: true } && Pc?.p_UnitState.IsFishing() == false) Leave();
    }

    static bool ShowFailMessage(int nText, Action? onConfirm = null)
    {
        MsgBoxUI.Show(LocalizeText.Translation(FISHING), LocalizeText.Translation(nText), onConfirm);
        return false;
    }

    IEnumerator coFishing()
    {
        if (Pc is not { } pc) yield break;
        UnitSkill skill = pc.p_UnitSkill;
        p_ReceiveRewardState = 0;
        pc.p_UnitParts?.playFishingrodAni(FISHING_START);
        while (skill.p_eState == UnitSkill.E_STATE.CastStart) yield return null;
        MessageSender.Instance.GameEnableFishingCatch(true);
        pc.p_UnitParts?.playFishingrodAni(FISHING_LOOP);
        while (TutorialManager.Instance.IsGuide) yield return null;
        while (!skill.Finished && skill.p_eState < UnitSkill.E_STATE.ShotStart) yield return null;
        MessageSender.Instance.GameEnableFishingCatch(false);
        pc.p_UnitParts?.playFishingrodAni(FISHING_END);
        while (!skill.Finished) yield return null;
    }

    IEnumerator coEndFishing(PCController pc, Action? onCallback)
    {
        do yield return null;
        while (pc.Live() is { p_UnitSkill.Finished: false });
        m_isFishing = false;
        if (pc.Live() is null) yield break;
        if (pc.p_UnitState.IsFishing()) pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle);
        pc.p_UnitParts?.RemovePartsItem(EquipType_e.Tool);
        pc.UpdateProjectionShadowRender();
        pc.p_TargetProcessor.ClearTarget();
        NetworkManager.Instance?.cn_stop_fishing(fishing_type.fishing);
        MessageSender.Instance.MenuAutoOff(false);
        MessageSender.Instance.FishingEnd(leaveSpot: false);
        onCallback?.Invoke();
    }
}
