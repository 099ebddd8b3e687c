using System.Text.RegularExpressions;
using Ardo.Assets;
using Ardo.Builder;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using character_meta;
using contentsmilestone_meta;
using contentsopenlevel_meta;
using quest_meta;
using Menu = ardo_define.DisplayUIType_e;
using SystemLanguage = Ardo.Core.SystemLanguage;

namespace Ardo;

/// <summary>Which menus are unlocked by levels and quests, checked with the real game data and templates.</summary>
public sealed class UnlockScheduleTests : TestHost
{
    const int LAST_LEVEL = 30, LONGEST_WAIT = 2, FIRST_ERRANDS = 8, ERRANDS = 4;

    /// <summary>For each menu without a button of its own: the menu in whose window it is found.</summary>
    static readonly Dictionary<Menu, Menu> s_dicHome = new()
    {
        [Menu.RidingPet] = Menu.Vehicle, [Menu.PetPlay] = Menu.Pet, [Menu.Change_Jop] = Menu.Skill, [Menu.UNIONSKILL] = Menu.Skill,
        [Menu.HightMission] = Menu.Mission,
        [Menu.StoreGuild] = Menu.Guild, [Menu.GuildMasterQuest] = Menu.Guild, [Menu.StoreColosseum] = Menu.Colosseum,
        [Menu.TimeSpaceGardenList] = Menu.TimeSpaceGarden, [Menu.TimeSpaceGardenRoom] = Menu.TimeSpaceGarden,
    };

    /// <summary>Menus that an NPC opens, with the NPC's name.</summary>
    static readonly Dictionary<Menu, string> s_dicPeople = new() { [Menu.SeaFishing] = "Ilse", [Menu.Donation] = "Sanna", [Menu.MaribelQuest] = "Maribel" };

    /// <summary>Features on the main screen, each with a text by which its control is found in the screen's template.</summary>
    static readonly Dictionary<Menu, string> s_dicScreen = new()
    {
        [Menu.Swap] = ": HUDSwapSlot", [Menu.Fishing] = "m_FishingInfo", [Menu.field_pvp] = "pvp/collars_button",
        [Menu.WakeUpAttack] = "m_WakeUpAttackSlot", [Menu.DashAttack] = "m_SpecialDodgeSlot", [Menu.SpecialCounter] = "m_SpecialCounterSlot",
    };

    readonly string m_strScreen = File.ReadAllText(Path.Combine(Templates, "hud/ui_ingameinfo.ui"));

    public UnlockScheduleTests()
    {
        BuildUtil.SaveJsonFile(ABFactoryListManager.GetAssetListPath(), new ABFactoryFileList { RootPath = [new() { path = "" }] });
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        string[] bundles = [.. new[] { "ardo", "meta_data", "string", "ui" }.Select(name => $"bundle/{name}.ardo")];
        foreach (string bundle in bundles)
            File.Copy(Directory.GetFiles(App.ContentFolder, Path.GetFileName(bundle), SearchOption.AllDirectories).Single(), BuildUtil.LOCAL_PATH + bundle);
        ABFactoryLoadManager.AddBundleNames(bundles);
        string[] parts = [ConfigData.RUNTIME_OBJECT_PATH, ConfigData.MAIN_CAMERA, ConfigData.MESSAGE, ConfigData.NETWORK, ConfigData.UI_MANAGER];
        foreach (string path in parts) EngineFunc.InstantResourceObj<Node>(path)?.Keep();
        new Node(nameof(Main)).Add<Main>().Enabled = false;
        Main.Instance!.p_Milestone = Milestone.M21;
        LocalizeText.ms_Language = SystemLanguage.English;
        StringManager.Instance.Load(SystemLanguage.English);
        ConfigManager.Instance.LoadConfig();
        MetaTable.Instance.Load();
        ContentsOpenManager.Instance.ResetOpenMileStone();
        ContentsPreviewManager.Instance.AddContensPreviewDataFromLevel();
    }

    static string Templates => Path.Combine(ProjectFolder.Find("content"), "bundle/ui");

    static IEnumerable<contentsmilestone_data> Parts => MetaTable.Instance.All<contentsmilestone_data>().Where(row => row.Milestone.IsReached());

    [Fact]
    public void Each_part_is_announced_and_found_and_was_locked_for_a_reason()
    {
        HashSet<Menu> buttons = [.. Regex.Matches(m_strScreen, @"m_listMenu Type=(\w+)").Select(line => Enum.Parse<Menu>(line.Groups[1].Value))];
        HashSet<Menu> tabs = [.. Directory.EnumerateFiles(Templates, "*.ui", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @": MenuContentsOpenCheck m_Type=(\w+)"))
            .Select(line => Enum.Parse<Menu>(line.Groups[1].Value))];
        List<string> faults = [];
        // If a menu has several rows, only the first one is announced.
        foreach (contentsmilestone_data part in Parts.DistinctBy(part => part.Ui_type))
        {
            // Menus that are open at level 1 need no announcement.
            if (part.Open_value > 1 && !Announcements(part).Any()) faults.Add($"{part.Ui_type} opens without a word");
            foreach (PreviewData word in Announcements(part).Where(word => word.strText.Length == 0 || !App.System<Atlases>().Has("", word.strSprite)))
                faults.Add($"{part.Ui_type} is announced as \"{word.strText}\" with the picture {word.strSprite}");
            Menu home = HomeOf(part);
            bool sharesWindow = UIManager.GetMenuWindow(part.Ui_type) is not 0 and var window
                && buttons.Any(button => UIManager.GetMenuWindow(button) == window);
            bool isOffered = s_dicPeople.TryGetValue(part.Ui_type, out string? who)
                && MetaTable.Instance.All<unit_meta.unit_data>().Any(unit => unit.Meta_name == who);
            if (!isOffered && !buttons.Contains(home) && !tabs.Contains(part.Ui_type) && !sharesWindow
                && !m_strScreen.Contains(s_dicScreen.GetValueOrDefault(part.Ui_type, "nowhere"), StringComparison.Ordinal))
                faults.Add($"{part.Ui_type} can't be found");
            // The window of union skills is never locked. It shows its requirements itself.
            if (part.Open_type != open_type_e.total_level && ContentsOpenManager.Instance.GetNotContentsOpenMessage(part.Ui_type).Length == 0)
                faults.Add($"{part.Ui_type} is locked without a reason");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.DoesNotContain(buttons.Where(ContentsOpenManager.HasWindow), button => button != Menu.Cresthollow
            && UIManager.GetMenuTitle(UIManager.ConvertMenuTypeToUIType(button) is not 0 and var window ? window : UIManager.GetMenuWindow(button))
                == UIManager.GetMenuTitle(0));
        Assert.DoesNotContain(buttons,
            button => MetaTable.Instance.All<contentsmilestone_data>().Any(part => part.Ui_type == button && !part.Milestone.IsReached()));
    }

    /// <summary>
    /// Each class must get something new at least every second level, and no skills of other classes. Skills, skill slots and menus count as new; equipment and
    /// quests don't.
    /// </summary>
    [Fact]
    public void Each_class_gets_something_new_every_second_level_and_only_its_own()
    {
        foreach (character_data row in MetaTable.Instance.All<character_data>().DistinctBy(row => row.JobType))
        {
            DataManager.Instance.Player = new NewcomerUnit(row);
            ILookup<int, LevelContentsPreviewData> levels = MetaTable.Instance.All<contentsopenlevel_data>().Select(level => level.Questinfo_meta_id).Distinct()
                .SelectMany(ContentsPreviewManager.Instance.GetLevelPreviews).ToLookup(preview => preview.nLevel);
            int last = 1;
            for (int level = 2; level <= LAST_LEVEL; level++)
            {
                if (levels.Contains(level)) last = level;
                Assert.True(level - last < LONGEST_WAIT, $"{row.Meta_name}: nothing new after level {last}");
            }
            HashSet<int> own = [.. row.Initial_skills,
                .. MetaTable.Instance.All<changejob_meta.changejob_data>().Where(job => job.JobType == row.JobType).SelectMany(job => job.ExSkillList)
                    .Select(skill => skill.Exskill_meta_id)];
            Assert.All(levels.SelectMany(level => level).Where(preview => preview.contentType == contents_type_e.skill),
                preview => Assert.Contains(preview.nMetaID, own));
        }
    }

    /// <summary>
    /// At each level several quests of NPCs must be available, since players need their experience to reach the level that the next main quest requires.
    /// </summary>
    [Fact]
    public void Somebody_always_asks_for_something()
    {
        quest_data[] errands = [.. MetaTable.Instance.All<quest_data>().Where(row => row is { Type: QuestType_e.Npc, Repeat: true })];
        for (int level = FIRST_ERRANDS; level <= LAST_LEVEL; level++)
            Assert.True(errands.Count(row => row.Min_level <= level && row.Max_level >= level) >= ERRANDS, $"hardly anybody asks at level {level}");
    }

    static Menu HomeOf(contentsmilestone_data part) =>
        s_dicHome.GetValueOrDefault(part.Ui_type, ContentsOpenManager.GetMenuTypeFromDisplayUIType(part.Ui_type));

    /// <summary>
    /// Returns the texts that are shown when the menu is unlocked, including those of the menu that contains it if both are unlocked at the same level.
    /// </summary>
    static IEnumerable<PreviewData> Announcements(contentsmilestone_data part)
    {
        if (part.Open_type == open_type_e.quest)
        {
            for (MenuContentsPreviewData? word = ContentsOpenManager.Instance.GetMenuContentsOpenData(part.Open_value); word is not null; word = word.next)
                yield return word;
            yield break;
        }
        HashSet<int> told = [.. Parts.Where(row => row.Open_value == part.Open_value && (row == part || row.Ui_type == HomeOf(part)))
            .Select(row => row.Meta_id)];
        foreach (contentsopenlevel_data level in MetaTable.Instance.All<contentsopenlevel_data>().Where(level => level.Open_level == part.Open_value))
            foreach (PreviewData word in ContentsPreviewManager.Instance.GetLevelPreviews(level.Questinfo_meta_id)
                .Where(word => told.Contains(word.nMetaID))) yield return word;
    }
}
