using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_quest;
using unit_meta;

namespace Ardo.Quests;

/// <summary>
/// Carries out the server's commands that exist only in the prologue, apart from objectives. Fields that aren't set in the message change nothing.
/// </summary>
static class PrologueCommands
{
    const float LIES_DOWN = 0.3f;

    /// <summary>
    /// For a boss: the distance up to which the camera stays locked on him and the height to which it rises, in metres, and the seconds for the rise.
    /// </summary>
    const float BOSS_DISTANCE = 250, BOSS_HEIGHT = 1.5f, RISE_TIME = 1;
    const string TITLE = "prologue_title", TITLE_END = "prologue_title_end";

    public static void Follow(sn_guide notice)
    {
        PCController? pc = UnitManager.Instance?.PC;
        if (notice.__isset.spirit) pc?.IncreaseSpirit(notice.Spirit, SyncVar.PC_END);
        if (notice is { __isset.reset_cooltime: true, Reset_cooltime: true }) DataManager.Instance.Access<CoolTime>().ResetSkill(exceptSpecial: false);
        if (notice.__isset.target_camera_instant_id) LookAt(pc, UnitManager.Instance?.GetUnit(notice.Target_camera_instant_id));
        if (notice.__isset.fake_death && pc is not null) Lie(pc, notice.Fake_death);
        if (notice.__isset.notice && notice.Notice is { Length: > 0 } words) InGameNoticeUI.ShowFeedbackMessage(words);
        if (notice.__isset.cutscene) ShowCard(notice.Cutscene);
        if (notice.__isset.intro_cutscene) PlayIntro(notice.Intro_cutscene);
        if (notice is not { __isset.hide_guide_effect: true, Hide_guide_effect: true }) return;
        foreach (UnitController unit in UnitManager.Instance?.Units ?? []) unit.RestoreActionEffects();
        Node.Find("CrashGuideQuad")?.Destroy(now: true);
    }

    /// <summary>Plays a cut-scene without the zone's music. An empty name is reported to the server as a cut-scene that has ended.</summary>
    static void PlayIntro(string? name)
    {
        if (string.IsNullOrEmpty(name)) NetworkManager.Instance?.cn_event_cut_scene_stop();
        else if (!SceneManager.HasScene(name)) QuestProcessor.PlayCutScene(name);
        else
        {
            SoundManager.Instance?.StopMainAudio();
            SceneManager.Instance?.PlayCutSceneAddtive(name, null, static _ =>
            {
                SoundManager.Instance?.ReplayMainAudio();
                NetworkManager.Instance?.cn_event_cut_scene_stop();
            });
        }
    }

    /// <summary>Lets the character lie as if dead, or get up again. Nobody really dies in the prologue.</summary>
    static void Lie(PCController pc, bool down)
    {
        // The end of an attack that is still running would make the character stand up.
        pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        if (down) pc.p_UnitAnimation.Play(pc.p_UnitAnimation.getActionMetaKey(AniType_e.Die), bLoop: true, LIES_DOWN);
        // The state was Idle all the time, so changing it wouldn't end the lying animation.
        else pc.p_UnitState.Resume();
    }

    /// <summary>Locks the camera on a unit; null ends the lock. For a boss the camera also rises, turns up and down, and stays locked from far away.</summary>
    static void LookAt(PCController? pc, UnitController? unit)
    {
        bool boss = unit?.p_UnitData.UnitMetaData.UseTargetCamera == true;
        pc?.p_TargetProcessor.SetLimitDistance(boss ? BOSS_DISTANCE : TargetProcessor.DEFAULT_LIMIT_DISTANCE);
        if (unit is not null) pc?.p_TargetProcessor.SetTargetWithLockOn(unit, rotateX: boss, nEffectIndex: 0, isProlouge: false);
        else CameraHandler.Instance?.SetLockOnTarget(null, rotateX: false, isProlouge: false);
        if (!boss) return;
        CameraHandler.Instance?.restShake();
        CameraHandler.Instance?.MoveHeightWithTween(BOSS_HEIGHT, RISE_TIME);
    }

    /// <summary>Shows a title card of the prologue, or plays the cut-scene with this name.</summary>
    static void ShowCard(string? name)
    {
        if (name == TITLE) UIManager.Instance?.Open<PrologueTitle, UIEmptyParam>(eUI_TYPE.PrologueTitle, default);
        else if (name == TITLE_END) UIManager.Instance?.Open<PrologueTitle_End, UIEmptyParam>(eUI_TYPE.PrologueTitle_End, default);
        else QuestProcessor.PlayCutScene(name);
    }
}
