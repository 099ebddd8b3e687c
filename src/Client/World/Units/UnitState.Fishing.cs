using unit_meta;

namespace Ardo.World;

// Fishing: casts again and again until the player stops or has no bait left.
public sealed partial class UnitState
{
    const float FISHING_FADE = 0.3f;

    Routine? m_coFishing;

    void BeginFishing()
    {
        if (Param<FishingParam>() is not { } param || m_Owner is not PCController pc || FishingManager.Instance is not { } fishing) return;
        pc.LookAt(param.vAttackDir);
        pc.p_UnitSkill.Excute(param.skillMetaData, param.usedItemMetaData, param.shotTarget, param.vAttackDir, param.eProcess, 0);
        m_coFishing = StartRoutine(coFishing(pc, fishing, param));
    }

    void EndFishing()
    {
        m_coFishing?.Stop();
        m_Owner?.p_UnitSkill.StopSkill();
    }

    IEnumerator coFishing(PCController pc, FishingManager fishing, FishingParam param)
    {
        // Waits a frame, since the routine may end the fishing state, which isn't fully set up yet.
        yield return null;
        yield return fishing.FishingRoutine(param.skillMetaData);
        if (!fishing.p_IsFinish)
        {
            fishing.SendHooking();
            Play(AniType_e.Fishing_Idle, FISHING_FADE, bLoop: true);
            while (fishing.p_ReceiveRewardState == 0) yield return null;
            bool hooked = fishing.p_ReceiveRewardState == FishingManager.HOOKED;
            Play(hooked ? AniType_e.Fishing_Success : AniType_e.Fishing_Fail, FISHING_FADE);
            pc.p_UnitParts?.playFishingrodAni(hooked ? "fishing_success" : "fishing_fail");
            while (IsPlaying) yield return null;
            Play(AniType_e.Fishing_Idle, FISHING_FADE, bLoop: true);
            pc.p_UnitParts?.playFishingrodAni("fishing_idle");
            yield return Wait.Seconds(param.skillMetaData.CoolTime * 0.001f);
        }
        // Waits while a question, a dialogue or a reward is open, so that no bait is used up behind it.
        while (!fishing.p_IsFinish && IsPlayerAsked) yield return null;
        m_coFishing = null;
        if (!fishing.p_IsFinish && FishingManager.CheckEnableFishing()) pc.OnFishingSkill(param.skillMetaData);
        else fishing.EndFishing();
    }

    /// <summary>Whether something asks for the player's attention. Windows that he has opened himself, such as the bag, don't count.</summary>
    static bool IsPlayerAsked => !PlayerAttention.SeesZone || PlayerAttention.IsTalking
        || !Ui.WaitManager.WaitTypeCheck(Ui.eUI_TYPE.MsgBox, Ui.eUI_TYPE.QuestReward) || Quests.QuestManager.Instance.GetQuestHandler.HasPendingDialog();
}
