using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>
/// What is special about the guide of one feature. Most guides explain the window that the feature's menu button opens, and begin when it opens.
/// </summary>
/// <param name="Window">The window that the guide explains; 0 for that of the menu button.</param>
/// <param name="IsOnFoot">Whether the player can use the feature only on foot.</param>
/// <param name="IsSkill">Whether the feature is a skill, which has no menu button at which a guide could point.</param>
/// <param name="Begins">Whether the guide begins when its window opens; null for always.</param>
/// <param name="Clears">Closes what would cover the controls that the guide explains.</param>
/// <param name="Quits">Called when the player ends the guide early.</param>
/// <param name="Steps">Selects the steps that are true for this player; null for all steps.</param>
/// <param name="Target">Returns the object in the world that the guide is about; null if it is about none.</param>
sealed record GuideKind(eUI_TYPE Window = 0, bool IsOnFoot = false, bool IsSkill = false, Func<bool>? Begins = null, Action? Clears = null,
    Action? Quits = null, Func<List<GuideInfo>, IEnumerable<GuideInfo>>? Steps = null, Func<UnitController?>? Target = null)
{
    const int EVENT_DUNGEON_ID = 22002002, LEVELING_STEPS = 6;

    static readonly GuideKind s_usual = new();

    static readonly Dictionary<DisplayUIType_e, GuideKind> s_special = new()
    {
        [DisplayUIType_e.CharacterInfo] = new(eUI_TYPE.ShowMyInforMation),
        [DisplayUIType_e.Hotspot] = new(eUI_TYPE.HotSpotInfo),
        [DisplayUIType_e.Change_Jop] = new(eUI_TYPE.Skill, Begins: CanChangeClass),
        [DisplayUIType_e.Skill_Mastery] = new(Steps: MasterySteps),
        [DisplayUIType_e.LevelUp] = new(IsOnFoot: true, Steps: LevelSteps),
        [DisplayUIType_e.EquipPotion] = new(IsOnFoot: true),
        [DisplayUIType_e.Farm] = new(eUI_TYPE.FarmInventory, IsOnFoot: true, Target: EmptyBed.Find),
        [DisplayUIType_e.PetPlay] = new(eUI_TYPE.TutorialGuide_PetPlaying, IsOnFoot: true,
            Quits: static () => UIManager.Instance?.Close(eUI_TYPE.TutorialGuide_PetPlaying)),
        [DisplayUIType_e.Fishing] = new(eUI_TYPE.InGameInfo, IsOnFoot: true, Begins: static () => FishingManager.Instance is { p_IsEnterFishing: true },
            Quits: static () => FishingManager.Instance?.Leave()),
        [DisplayUIType_e.Spa] = new(eUI_TYPE.InGameInfo, IsOnFoot: true, Begins: static () => HotSpotManager.Instance.IsEnterSpa,
            Clears: static () => MessageSender.Instance.ToggleHotSpaSlot(false), Steps: SpaSteps),
        // Started by other events.
        [DisplayUIType_e.Treasure_map] = new(eUI_TYPE.Inventory, Begins: static () => false),
        [DisplayUIType_e.DungeonAutoBattle] = new(eUI_TYPE.InGameInfo, Begins: static () => false),
        [DisplayUIType_e.FirstAutoBattle] = new(eUI_TYPE.InGameInfo, Begins: static () => false),
        [DisplayUIType_e.Swap] = new(eUI_TYPE.InGameInfo, IsSkill: true, Begins: static () => false),
        [DisplayUIType_e.DashAttack] = new(IsSkill: true),
        [DisplayUIType_e.WakeUpAttack] = new(IsSkill: true),
        [DisplayUIType_e.SpecialCounter] = new(IsSkill: true),
    };

    public static GuideKind Of(DisplayUIType_e feature) => s_special.GetValueOrDefault(feature, s_usual);

    /// <summary>Returns the steps of a guide that are true for this player.</summary>
    public static IReadOnlyList<GuideInfo> StepsOf(guide_data guide) => guide.Infos is { } all ? [.. Of(guide.Condition).Steps?.Invoke(all) ?? all] : [];

    /// <summary>Whether the player has enough skill points to change the class, and hasn't changed it yet.</summary>
    static bool CanChangeClass() => DataManager.Instance.Player?[Wire.SyncVar.PC_CHANGEJOB_META_ID] is 0 or null
        && SkillUI.UsedWeaponPoints >= ConfigManager.Instance.config.changejob.changejob_need_skill_point;

    /// <summary>The third step is about water with salts in it, the fourth one about water without.</summary>
    static IEnumerable<GuideInfo> SpaSteps(List<GuideInfo> all) => all.Where((_, i) => i != (HotSpotManager.Instance.GetBathSpaTimeStepInfo() is null ? 2 : 3));

    /// <summary>The last steps are about the event dungeon, which the player may not be able to enter again today.</summary>
    static IEnumerable<GuideInfo> LevelSteps(List<GuideInfo> all) =>
        FeatureServices.Get<IDungeonLimits>().IsUsedUp(EVENT_DUNGEON_ID) ? all.Take(LEVELING_STEPS) : all;

    /// <summary>The steps about mastered skills: about the role that is shown, or about skills without roles.</summary>
    static IEnumerable<GuideInfo> MasterySteps(List<GuideInfo> all)
    {
        if (UIManager.Instance?.Get<SkillUI>(eUI_TYPE.Skill) is not { } skills) return all;
        int[] steps = !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Skill_Role) ? [0, 1, 5] : [0, 1, skills.CurRole != 0 ? 3 : 2, 4];
        return steps.Where(i => i < all.Count).Select(i => all[i]).Skip(skills.IsShowBuffDetail ? 1 : 0);
    }
}
