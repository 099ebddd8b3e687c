/*
 * Opens the skill window on a chosen page, and the popups around it. Most entries go through Show
 * or Open, which call Learn first, so that the player's skills are set before the window opens.
 * Show then picks the tab in a routine, two frames after the opening. A few entries also change
 * shared state beforehand, such as completed quests, the equipped soul or a row of the action
 * table.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using ardo_msg_area;
using skill_meta;

namespace Ardo.Gallery;

/// <summary>The pages of the skill window, and the windows that open from it.</summary>
static class SkillSamples
{
    const int CAPTAIN = 1, CALLED = 300111, CALLING = 301111, FIRST_BLOW = 110111, HERON = 40290, SOUL = 300901, SKILLS_OPEN = 1003;

    /// <summary>Delay in seconds before a skill is played. The unit that the skill summons is then still visible in the picture.</summary>
    const float PLAYS_AT = 0.2f;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Skill", (ui, _) => Show(ui, 0, 0)),
        ("Skill.Linked", (ui, _) => Show(ui, 0, 1)),
        ("Skill.Great", (ui, _) => Show(ui, 0, 2)),
        ("Skill.Roles", (ui, _) => Show(ui, 1, 0)),
        ("Skill.Souls", (ui, _) =>
        {
            // The soul is equipped through a player variable, since Learn gives it no slot. The
            // cast below needs the player to be a dictionary, as SampleGame.Hero is.
            foreach (int quest in new[] { 1007, 1014 }) DataManager.Instance.Access<Quest>().SetCompleteQuest(quest, ardo_define.QuestType_e.Main, 1);
            ((Dictionary<Wire.SyncVar, int>)DataManager.Instance.Player!)[Wire.SyncVar.PC_EQUIP_SOULSKILL_META_ID] = SOUL;
            Show(ui, 2, 0);
        }),
        ("Skill.Calling", (ui, _) => Show(ui, 3, 0)),
        ("Skill.Called", (ui, _) =>
        {
            // Changes the first event of the action in place, before the skill is played, so that
            // the blow summons from the spawner HERON. The value is not set back afterwards.
            MetaTable.Instance.Get<action_meta.action_data>(FIRST_BLOW)!.Events[0].Summon_spawner_meta_id = HERON;
            Show(ui, 0, 0);
            // The delay also leaves time for Show, which needs two frames to pick the tab: about
            // 0.03 s at 60 frames a second.
            ui.After(PLAYS_AT, () => ui.Get<SkillUI>(eUI_TYPE.Skill)!.Node.GetBelow<SkillUI_Info>()!.m_btnPlaySkill.Clicked.Invoke());
        }),
        ("RoleSkill", (ui, _) =>
        {
            Learn();
            ui.Open(eUI_TYPE.InGameInfo);
            ui.Open(eUI_TYPE.RoleSkill);
        }),
        ("InGameInfo", (ui, _) => ui.Open(eUI_TYPE.InGameInfo)),
        ("InGameInfo.Menu", (ui, _) =>
        {
            Learn();
            ui.Open(eUI_TYPE.InGameInfo);
            ((UIBase2D)ui.GetUI(eUI_TYPE.InGameInfo)!).Node.GetBelow<InGameInfoMenu>()!.OnChangeToggle();
        }),
        ("SkillResetPopup", (ui, _) => Open<SkillUI_SkillResetPopup, SkillUI_SkillResetPopup.ResetSkillParam>(
            ui, eUI_TYPE.SkillResetPopup, new(money_meta.money_type_e.skillpoint_defense, money_meta.money_type_e.skillpoint_attack, 50, 24, 5, 0))),
        ("SkillLevelUpReward",
            (ui, _) => Open<SkillUI_LevelUpReward, SkillUI_LevelUpReward.SkillLevelUpReward>(ui, eUI_TYPE.SkillLevelUpReward,
                new(SkillType_e.Active, 1, false))),
        ("SkillSoul", (ui, _) => Open<SkillSoulUI_LevelUpPopup, SkillSoulUI_LevelUpPopup.SoulLevelUpParam>(ui, eUI_TYPE.SkillSoulLevelUpPopup, new(SOUL))),
        ("SkillSoul.Success",
            (ui, _) => Open<SkillSoulUI_LevelUpResultPopup, SkillSoulUI_LevelUpResultPopup.SoulLevelUpResultParam>(ui,
                eUI_TYPE.SkillSoulLevelUpResultPopup, new(true, SOUL))),
        ("SkillSoul.Failure",
            (ui, _) => Open<SkillSoulUI_LevelUpResultPopup, SkillSoulUI_LevelUpResultPopup.SoulLevelUpResultParam>(ui,
                eUI_TYPE.SkillSoulLevelUpResultPopup, new(false, SOUL))),
        ("SkillExAni", (ui, _) => Open<SkillUI_Ex_Ani, SkillUI_Ex_Ani.SkillUI_Ex_Ani_Param>(ui, eUI_TYPE.SkillExAni, new("job_watch_captain"))),
        ("SkillExResult", (ui, _) => Open<SkillUI_Ex_Result, SkillUI_Ex_Result.ExSkillResultParam>(ui, eUI_TYPE.SkillExResult, new(0, CAPTAIN))),
        ("SkillExOpen", (ui, _) => Open<SkillUI_ExSkillOpenPopup, SkillUI_ExSkillOpenPopup.ExSkillOpen>(ui, eUI_TYPE.SkillExOpenPopup, new(CALLING))),
        ("SkillExPreview", (ui, _) => Open<ExSkillPreviewPopupUI, ExSkillPreviewPopupUI.PreviewParam>(
            ui, eUI_TYPE.SkillExPreviewPopup, new([.. MetaTable.Instance.All<changejob_meta.changejob_data>().Take(2)]))),
        ("UnionSkillPopup", (ui, stage) =>
        {
            // BuffManager is added to the stage and gets its data before the window opens. The
            // equipped id 1 is also among the open ones.
            stage.Add<BuffManager>().SetUnionSkillInfo(new() { Sum_char_lv = 46, Equip_infos = [1], Open_infos = [1, 2, 5] });
            Open<UnionSkillUI, UIEmptyParam>(ui, eUI_TYPE.UnionSkillPopup, default);
        }),
    ];

    /// <summary>
    /// The constraint makes the compiler reject a parameter type that the window does not take.
    /// </summary>
    static void Open<TWindow, TParam>(UIManager ui, eUI_TYPE type, TParam param)
        where TWindow : UIBase2D, IUIParam<TParam>
    {
        Learn();
        ui.Open<TWindow, TParam>(type, param);
    }

    /// <summary>
    /// The value of kind counts only for tabs 0 and 1, where it picks one of the second tabs; for 2
    /// and 3 it is ignored.
    /// </summary>
    static void Show(UIManager ui, int tab, int kind)
    {
        Learn();
        ui.Open<SkillUI, UIEmptyParam>(eUI_TYPE.Skill, default);
        ui.StartRoutine(Turn());

        IEnumerator Turn()
        {
            // Two yields let two frames pass between the opening and the choice of a tab. The
            // window is fetched afterwards and must still be open then.
            yield return null;
            yield return null;
            SkillUI window = ui.Get<SkillUI>(eUI_TYPE.Skill)!;
            window.m_tabType.Check(tab);
            if (tab < 2) window.m_tabSecondType[tab].Check(kind);
        }
    }

    /// <summary>Gives the player some skills at levels 1 to 5, most of them in skill slots.</summary>
    public static void Learn()
    {
        ContentsOpenManager.Instance.OpenContentsFromQuest(SKILLS_OPEN);
        SkillManager.Instance.Initialize();
        (int Id, int Level, int[] Places)[] known =
        [
            (CALLED, 5, [1, 0, 0, 0, 1]), (300112, 3, [2, 0, 0, 0, 2]), (300113, 2, [3]), (300121, 2, [4]), (300114, 2, [7]), (SOUL, 3, []),
            (300601, 2, [0, 0, 1]), (300602, 1, [0, 0, 2]),
        ];
        // Places is filled up with zeros to 18 entries: [1, 0, 0, 0, 1] puts 1 at indexes 0 and 4
        // and 0 at the other 16, and the empty list of SOUL gives zeros only. At one index no two
        // skills share a number other than 0, so keep that when adding a skill.
        SkillManager.Instance.SetSkillData(known.Select(skill => new Skillinfo
        {
            Skill_meta_id = skill.Id, Skill_level_index = (short)skill.Level,
            Equip_infos = [.. Enumerable.Range(0, 18).Select(i => (sbyte)skill.Places.ElementAtOrDefault(i))],
        }));
    }
}
