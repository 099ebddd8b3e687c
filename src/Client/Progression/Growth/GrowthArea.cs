using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using ardo_define;
using ardo_msg_define;
using characterlevel_meta;
using growth_meta;

namespace Ardo.Progression;

/// <summary>A character's progress in one area of growth, compared with the maximum for its level.</summary>
/// <param name="Score">The points that the character has.</param>
/// <param name="Max">The maximum at the character's level.</param>
/// <param name="MyInfo">Whether it is the player's own character.</param>
public readonly record struct GrowthArea(CharacterGrowSetting.eGROWTH Area, int Score, int Max, bool MyInfo)
{
    const int FIRST_ROW = 50_000_000;

    static readonly (Func<growth_point, int> Score, Func<characterlevel_data, int> Max, eBadgeType Badge)[] s_areas =
    [
        (static points => points.Skill, static level => level.Skill, eBadgeType.MenuSkill),
        (static points => points.Equip, static level => level.Equip, eBadgeType.BagEquipBest),
        (static points => points.CombatMission, static level => level.CombatMission, eBadgeType.MissionTab),
        (static points => points.Potential, static level => level.Potential, eBadgeType.SmeltPotentialTab),
        (static points => points.Reinforce, static level => level.Reinforce, eBadgeType.SmeltUpgradeTab),
        (static points => points.SkillPlate, static level => level.SkillPlate, eBadgeType.MenuPlate),
        (static points => points.Links, static level => level.Link, eBadgeType.MenuSocket),
        (static points => points.Vehicle, static level => level.Vehicle, eBadgeType.MenuVehicle),
        (static points => points.Pet, static level => level.Pet, eBadgeType.MenuPet),
        (static points => points.Specialization, static level => level.Specialization, eBadgeType.MenuSpecializationMenu),
        (static points => points.Costume, static level => level.Costume, eBadgeType._END),
    ];

    public growth_data? Row => MetaTable.Instance.Get<growth_data>(FIRST_ROW + (int)Area);

    public float Ratio => Math.Min(1, Score / (float)Math.Max(1, Max));

    public string Grade => GetGrade(Ratio);

    /// <summary>Whether something can be improved in this area.</summary>
    public bool HasBadge => MyInfo && BadgeManager.Instance.GetBadgeIds(s_areas[(int)Area].Badge).Count > 0;

    /// <summary>Whether the area counts at the character's level and its feature is unlocked.</summary>
    public bool IsShown => Max > 0 && Row is { } row && (Area != CharacterGrowSetting.eGROWTH.SPECIALIZATION || SpecializationManager.IsOpenMileStone())
        && (!MyInfo || IsOpenMenu(row.Display_ui_type1));

    /// <summary>Returns the areas to show for the viewed character.</summary>
    public static List<GrowthArea> Of(CharacterInfo viewed, bool myInfo)
    {
        characterlevel_data? level = MetaTable.Instance.Get<characterlevel_data>(viewed.GetCharUnitLevel());
        growth_point points = viewed.Growth ?? new();
        return [
            .. s_areas.Index()
                .Select(area => new GrowthArea((CharacterGrowSetting.eGROWTH)area.Index, area.Item.Score(points),
                    level is null ? 0 : area.Item.Max(level), myInfo))
            .Where(area => area.IsShown)];
    }

    public static string GetGrade(float ratio) => ratio switch
    {
        <= 0.25f => "icon_grade_d",
        < 0.5f => "icon_grade_c",
        < 0.75f => "icon_grade_b",
        < 1 => "icon_grade_a",
        _ => "icon_grade_s",
    };

    /// <summary>Whether the feature of an area is unlocked.</summary>
    public static bool IsOpenMenu(DisplayUIType_e type) =>
        type is DisplayUIType_e._BEGIN or DisplayUIType_e.Inventory or DisplayUIType_e.Mission or DisplayUIType_e.Title
        || ContentsOpenManager.Instance.IsOpenContentsFromUIType(type);
}
