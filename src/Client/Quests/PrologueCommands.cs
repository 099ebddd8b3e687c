using Ardo.Combat;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_quest;
using unit_meta;

namespace Ardo.Quests;

/// <summary>What the tale does with the player and his screen, besides its talks and aims: each word of the server that is set, and nothing else.</summary>
static class PrologueCommands
{
    const float LIES_DOWN = 0.3f;
    const string TITLE = "prologue_title", TITLE_END = "prologue_title_end";

    public static void Follow(sn_guide notice)
    {
        PCController? pc = UnitManager.Instance?.PC;
        InGameInfoUI? hud = UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo);
        if (notice.__isset.spirit) pc?.IncreaseSpirit(notice.Spirit, SyncVar.PC_END);
        if (notice is { __isset.reset_cooltime: true, Reset_cooltime: true }) DataManager.Instance.Access<CoolTime>().ResetSkill(exceptSpecial: false);
        if (notice.__isset.target_camera_instant_id) LookAt(pc, UnitManager.Instance?.GetUnit(notice.Target_camera_instant_id));
        if (notice.__isset.pause) Pause(pc, hud, notice.Pause);
        if (notice.__isset.fake_death && pc is not null) Lie(pc, notice.Fake_death);
        if (notice.__isset.buttons) hud?.m_bottomInfo.ShowControls(notice.Buttons);
        if (notice.__isset.notice && notice.Notice is { Length: > 0 } words) InGameNoticeUI.ShowFeedbackMessage(words);
        if (notice.__isset.cutscene) ShowCard(notice.Cutscene);
        if (notice.__isset.intro_cutscene) TimelineCutSceneManager.Instance?.LoadCutScene(notice.Intro_cutscene);
        if (notice is { __isset.hide_guide_effect: true, Hide_guide_effect: true })
            foreach (UnitController unit in UnitManager.Instance?.Units ?? []) unit.RestoreActionEffects();
    }

    /// <summary>Whoever lies there, or reads how it ends, does nothing else.</summary>
    static void Pause(PCController? pc, InGameInfoUI? hud, bool on)
    {
        hud?.m_bottomInfo.SetPadBlock(on);
        if (pc is not null) InputManager.Instance?.BlockInput(on, pc);
    }

    /// <summary>In a tale nobody falls for good.</summary>
    static void Lie(PCController pc, bool down)
    {
        // A blow that still went on would get him up at its end.
        pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        if (down) pc.p_UnitAnimation.Play(pc.p_UnitAnimation.getActionMetaKey(AniType_e.Die), bLoop: true, LIES_DOWN);
        // Whoever was idle all the time gets up, too.
        else pc.p_UnitState.Resume();
    }

    static void LookAt(PCController? pc, UnitController? unit)
    {
        if (unit is not null) pc?.p_TargetProcessor.SetTargetWithLockOn(unit, rotateX: false, nEffectIndex: 0, isProlouge: false);
        else CameraHandler.Instance?.SetLockOnTarget(null, rotateX: false, isProlouge: false);
    }

    static void ShowCard(string? name)
    {
        if (name == TITLE) UIManager.Instance?.Open<PrologueTitle, UIEmptyParam>(eUI_TYPE.PrologueTitle, default);
        else if (name == TITLE_END) UIManager.Instance?.Open<PrologueTitle_End, UIEmptyParam>(eUI_TYPE.PrologueTitle_End, default);
    }
}
