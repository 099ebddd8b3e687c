/*
 * Feeds small faulty and faultless pieces of content to the checks of the build and compares the
 * outcome. Each test writes its files into a ContentFolder, runs only the steps it needs through
 * Build, and then looks at the result and the log. A null fault, or true as the last argument,
 * means that the build must succeed. Most expected messages contain a file and a line number, so
 * the number of lines written before the tested one matters. The constructor lays down a base of
 * one sprite, one text and one picture, to which the rows refer.
 */
using Ardo.Builder.Checks;
using Ardo.Builder.Look;
using Ardo.Builder.Rows;
using Ardo.Builder.Texts;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class ContentCheckTests : IDisposable
{
    readonly ContentFolder m_content = new();

    /// <summary>
    /// Rows rely on this base: "plate" is the only sprite, 5 is the only text until a test adds
    /// b.txt, and look/sky is the only picture. That is why "stone", 6 and look/sea serve as names
    /// that don't exist.
    /// </summary>
    public ContentCheckTests()
    {
        m_content.Write("look/sprites.txt", "plate 8x8 0 0: fill C2 0 FFFFFF");
        m_content.Write("look/icons.txt", "");
        m_content.Write("text/English/a.txt", "5 Yes");
        m_content.Write("builtin/look/sky.png", "");
    }

    public void Dispose() => m_content.Dispose();

    /// <summary>
    /// Names are compared without regard to case, as look/Sky finds sky.png. A line behind // isn't
    /// checked, and plate{i} passes although no sprite has exactly that name. A plain number is
    /// refused only if a text has it: 20007 is in b.txt and needs the #, while 20008 has no text
    /// and passes as a number.
    /// </summary>
    [Theory]
    [InlineData("box sprite 5x5 sprite=plate #5 mainTexture=look/Sky", null)]
    [InlineData("// box sprite=stone #6", null)]
    [InlineData("box*2 sprite 5x5 sprite=plate{i}", null)]
    [InlineData("box sprite 5x5 sprite=stone", "there is no sprite stone")]
    [InlineData("box label 5x5 #6", "there is no text 6")]
    [InlineData("box texture 5x5 mainTexture=look/sea", "there is no file look/sea")]
    [InlineData("box label 5x5 text=20008", null)]
    [InlineData("box label 5x5 text=20007", "20007 would be shown as a number: write #20007")]
    [InlineData("box label 5x5 \"20007\"", "20007 would be shown as a number: write #20007")]
    public void Templates_may_name_only_what_there_is(string line, string? fault)
    {
        // This text makes 20007 ambiguous in the last two rows; without it they would pass like
        // 20008.
        m_content.Write("text/English/b.txt", "20007 No");
        m_content.Write("bundle/ui/a/window.ui", ": Window\n" + line);
        // AtlasStep and TextStep run along with ReferenceCheck, as the sprites and texts that
        // templates name come from their sources.
        bool fine = m_content.Build(new AtlasStep(), new TextStep(), new ReferenceCheck());
        Assert.Equal(fault == null, fine);
        if (fault != null) Assert.Contains("window.ui(2): error: " + fault, m_content.Log);
    }

    /// <summary>
    /// Here the words are held against the game's classes: the component must exist and not be
    /// obsolete, a name with m_ must be a field of a component above it, and a setting must be one
    /// that the kind of widget has.
    /// </summary>
    [Theory]
    [InlineData(": TimerComponent", null)]
    [InlineData("plate texture 5x5 mainTexture=look/Sky", null)]
    [InlineData(": TimrComponent", "there is no component class TimrComponent")]
    [InlineData(": UIReuseGrid", "UIReuseGrid is obsolete")]
    [InlineData("m_lbTitel label 5x5", "no component above has a field m_lbTitel")]
    [InlineData("box label 5x5 fnt=3", "a label has no setting fnt")]
    [InlineData("box texture 5x5 mainTexture=look/sea", "mainTexture can't be \"look/sea\"")]
    public void Templates_fit_the_classes_of_the_game(string line, string? fault)
    {
        m_content.Write("bundle/ui/a/window.ui", "\n" + line);
        bool fine = m_content.Build(new TemplateCheck());
        // The log is the message of the assertion, so a failing row shows what the build
        // complained about.
        Assert.True(fault == null == fine, m_content.Log);
        if (fault != null) Assert.Contains("window.ui(2): error: " + fault, m_content.Log);
    }

    /// <summary>
    /// The class is real, but the file lies in bundle/ui/a/window, which isn't the place that
    /// belongs to ChannelChangeUI, so the check must name both the place and the window it
    /// conflicts with.
    /// </summary>
    [Fact]
    public void A_window_lies_where_its_line_says()
    {
        m_content.Write("bundle/ui/a/window.ui", ": ChannelChangeUI");
        Assert.False(m_content.Build(new TemplateCheck()));
        Assert.Contains("ChannelChangeUI in bundle/ui/a/window says that it is ChannelChangePopup, but", m_content.Log);
    }

    [Theory]
    [InlineData("Mail", null)]
    [InlineData("Chat", "the menu offers Chat, but GetMenuWindow has no window for it")]
    public void What_the_menu_offers_has_a_window(string type, string? fault)
    {
        m_content.Write("bundle/ui/a/window.ui", $"box group\n  : InGameInfoMenu\n  + m_listMenu Type={type}");
        // The result of Build is ignored on purpose of the assertions below: they judge only the
        // message about the menu, so another fault in this small template doesn't decide the case.
        m_content.Build(new TemplateCheck());
        if (fault != null) Assert.Contains(fault, m_content.Log);
        else Assert.DoesNotContain("the menu offers", m_content.Log);
    }

    /// <summary>
    /// A text counts as used if a constant has its number, even when the constant isn't passed on,
    /// as YES in the third row. A missing text is a fault only for a constant that is shown: NO
    /// goes to Ask, ITEM_ID goes to Give. First + answer starts at 20001 and also covers 20005.
    /// Text 5 from the constructor is used by no row, yet the first row passes.
    /// </summary>
    [Theory]
    [InlineData("const int YES = 20005; Ask(YES);", null)]
    [InlineData("const int YES = 20005, NO = 20006; Ask(NO, 1);", "Code.cs(2): error: there is no text 20006. If NO is the number of something else")]
    [InlineData("const int YES = 20005, ITEM_ID = 20006; Give(ITEM_ID);", null)]
    [InlineData("const int First = 20001; Ask(First + answer);", null)]
    [InlineData("Ask(1);", "b.txt(1): error: text 20005 is used nowhere")]
    public void Code_may_show_only_texts_that_there_are_and_shows_all(string code, string? fault)
    {
        m_content.Write("text/English/b.txt", "20005 Yes");
        m_content.Write("Code.cs", "\n" + code);
        Assert.Equal(fault == null, m_content.Build(new TextStep(), new CodeTextCheck("Code.cs")));
        if (fault != null) Assert.Contains(fault, m_content.Log);
    }

    /// <summary>
    /// A text for 1008 alone or for the four numbers 1007 to 1010 is specific enough, but one for
    /// the hundred numbers 1000 to 1099 is too general to count as the refusal's own. SUCCESS
    /// stands in the same call and needs no text.
    /// </summary>
    [Theory]
    [InlineData("1008 Nobody is called so.", true)]
    [InlineData("1007-1010 Not now.", true)]
    [InlineData("1000-1099 Not now.", false)]
    public void Each_refusal_has_words_of_its_own(string text, bool fine)
    {
        m_content.Write("text/English/b.txt", text);
        m_content.Write("Code.cs", "\nRefuse(ResultCode_e.CHARACTER_NOT_FOUND, ResultCode_e.SUCCESS);");
        Assert.Equal(fine, m_content.Build(new ResultTextCheck("Code.cs")));
        if (!fine) Assert.Contains("Code.cs(2): error: CHARACTER_NOT_FOUND has no text of its own", m_content.Log);
    }

    /// <summary>
    /// A button that is only ever set to true can't become grey, so the second row needs no reason.
    /// Otherwise the code must set DisabledReason, or Silent.txt must list the button as
    /// Class.field. An exception that has become needless is a fault too, so the list can't go
    /// stale: in the last row nothing sets isEnabled.
    /// </summary>
    [Theory]
    [InlineData("m_btnGo.isEnabled = open;", "", "Code.cs(1): error: m_btnGo can be disabled without telling the player the reason")]
    [InlineData("m_btnGo.isEnabled = m_btnBack.isEnabled = true;", "", null)]
    [InlineData("m_btnGo.isEnabled = false; m_btnGo.DisabledReason = LocalizeText.Translation(CLOSED);", "", null)]
    [InlineData("m_btnGo.isEnabled = open;", "It waits:\n    Code.m_btnGo", null)]
    [InlineData("m_btnGo.Active = open;", "It waits:\n    Code.m_btnGo", "Code.m_btnGo needs no exception any more")]
    public void Grey_buttons_say_why(string code, string silent, string? fault)
    {
        m_content.Write("Code.cs", code);
        // An exception is written as an indented line below a line with its reason.
        m_content.Write("Silent.txt", silent);
        Assert.Equal(fault == null, m_content.Build(new DisabledButtonCheck("Code.cs", "Silent.txt")));
        if (fault != null) Assert.Contains(fault, m_content.Log);
    }

    /// <summary>
    /// The four results belong to the four methods in the heading, in order: sprite, text, file and
    /// word. The last is free, so "stone" passes there though no such sprite exists. A name with a
    /// placeholder needs one sprite that fits: pl{name} fits plate, st{name} fits nothing. A "-"
    /// leaves a result out, and a text may be given as a word instead of a number.
    /// </summary>
    [Theory]
    [InlineData("plate 5 look/Sky stone", null)]
    [InlineData("pl{name} Farm - stone", null)]
    [InlineData("st{name} 5 - -", "there is no sprite st{name}")]
    [InlineData("= 6 - -", "there is no text 6")]
    [InlineData("- - look/sea -", "there is no file look/sea")]
    public void Lookups_may_name_only_what_there_is(string results, string? fault)
    {
        m_content.Write("Lookups.txt", "# Signs\nSigns int n: GetSign text.GetName file.GetPicture word.GetWord\n    * " + results);
        Assert.Equal(fault == null, m_content.Build(new AtlasStep(), new TextStep(), new LookupCheck("Lookups.txt")));
        if (fault != null) Assert.Contains("Lookups.txt(3): error: " + fault, m_content.Log);
    }

    /// <summary>
    /// Only fields listed in tables/links are checked, so gold=3 passes. The link decides where the
    /// value is looked up: unit_meta_id among the rows of unit.txt, selectSound among the files and
    /// previewSkill among the sprites.
    /// </summary>
    [Theory]
    [InlineData("unit_meta_id=7 gold=3", null)]
    [InlineData("unit_meta_id=55", "unit_meta_id: there is no unit 55")]
    [InlineData("selectSound=look/sky", null)]
    [InlineData("selectSound=look/sea", "selectSound: there is no file look/sea")]
    [InlineData("previewSkill=stone", "previewSkill: there is no sprite stone")]
    public void Tables_may_name_only_what_there_is(string fields, string? fault)
    {
        // The first line names the columns and the next is the row with the key 7, so unit 7
        // exists and unit 55 doesn't.
        m_content.Write("tables/unit.txt", "meta_id\n7");
        m_content.Write("tables/character.txt", "meta_id\n1 " + fields);
        // Each line links table.field to a table, or to the words "file" and "sprite".
        m_content.Write("tables/links", "character.unit_meta_id unit\ncharacter.selectSound file\ncharacter.previewSkill sprite");
        bool fine = m_content.Build(new AtlasStep(), new TextStep(), new TablesStep(), new ReferenceCheck());
        Assert.Equal(fault == null, fine);
        if (fault != null) Assert.Contains("character.txt(2): error: " + fault, m_content.Log);
    }

    /// <summary>
    /// Fields inside a nested list are checked like those of the row itself. The first row also
    /// mixes values given by position, 2 and 1, with a named one.
    /// </summary>
    [Theory]
    [InlineData("moveSpeed=165 vehicle_upgrades=[(2 1 needCount=5)]", null)]
    [InlineData("stepName=\"Heron\"", "nothing reads stepName")]
    [InlineData("vehicle_upgrades=[(gradeIconCount=1 needCount=5)]", "nothing reads gradeIconCount")]
    public void A_value_that_no_code_reads_is_an_error(string fields, string? fault)
    {
        m_content.Write("tables/vehicle.txt", "meta_id\n1 " + fields);
        Assert.Equal(fault == null, m_content.Build(new UnreadFieldCheck()));
        if (fault != null) Assert.Contains("vehicle.txt(2): error: " + fault, m_content.Log);
    }

    [Theory]
    [InlineData("Npc", "questgroup", "kind=NPCNormal quests=[(quest_meta_id=7)]", true)]
    [InlineData("Npc", "item", "item_type=Scroll extra_value=7", true)]
    [InlineData("Main", "questgroup", "kind=NPCNormal", true)]
    [InlineData("Npc", "questgroup", "kind=NPCNormal quests=[(quest_meta_id=8)]", false)]
    public void Quest_that_nobody_can_start_is_an_error(string type, string table, string offer, bool can)
    {
        m_content.Write("tables/quest.txt", $"meta_id\n7 type={type}");
        m_content.Write($"tables/{table}.txt", "meta_id\n1 " + offer);
        Assert.Equal(can, m_content.Build(new AtlasStep(), new TextStep(), new TablesStep(), new ReferenceCheck()));
        if (!can) Assert.Contains("quest.txt(2): error: nobody can start quest 7", m_content.Log);
    }

    /// <summary>
    /// Only a field that refers to a reward gives it. In the last row the 7 stands in meta_name,
    /// which is mere text, and the reference is 0, so reward 7 is still out of reach.
    /// </summary>
    [Theory]
    [InlineData("reward_meta_id=7", true)]
    [InlineData("reward_meta_id=8", false)]
    [InlineData("reward_meta_id=0 meta_name=\"7\"", false)]
    public void Somebody_can_get_each_reward(string fields, bool can)
    {
        // No row names 60009 in a reward field, yet the first one passes; the unit written below
        // has unit_ex_meta_id=9 in each case.
        m_content.Write("tables/reward.txt", "meta_id\n7\n60009");
        m_content.Write("tables/unit.txt", "meta_id\n1 unit_ex_meta_id=9 " + fields);
        Assert.Equal(can, m_content.Build(new AtlasStep(), new TextStep(), new TablesStep(), new ReferenceCheck()));
        if (!can) Assert.Contains("reward.txt(2): error: reward 7 is never given", m_content.Log);
    }

    /// <summary>
    /// An announcement is needed only if the milestone has a display_ui_path and opens above level
    /// 1. The second row meets both and announces slot 8 instead of 7, so it fails; the third lacks
    /// the path and the fourth opens at level 1, so the same wrong slot does no harm.
    /// </summary>
    [Theory]
    [InlineData("5 display_ui_path=plate", "(slotopen 7)", true)]
    [InlineData("5 display_ui_path=plate", "(slotopen 8)", false)]
    [InlineData("5", "(slotopen 8)", true)]
    [InlineData("1 display_ui_path=plate", "(slotopen 8)", true)]
    public void What_opens_at_a_level_is_announced_there(string opening, string told, bool fine)
    {
        m_content.Write("tables/contentsmilestone.txt", "* open_type=character_level ui_type=Mail\nmeta_id open_value\n7 " + opening);
        m_content.Write("tables/contentsopenlevel.txt", $"meta_id open_level openlevel_list\n5 5 [{told}]");
        Assert.Equal(fine, m_content.Build(new AtlasStep(), new TextStep(), new TablesStep(), new ReferenceCheck()));
        if (!fine)
        {
            Assert.Contains("contentsmilestone.txt(3): error: Mail unlocks at a level without an announcement: add (slotopen 7) to level 5",
                m_content.Log);
        }
    }

    /// <summary>
    /// A name may come again in an inner object or in another element of a list, since each is an
    /// object of its own. Only a second "size" in the same object is a fault, even with other names
    /// between the two.
    /// </summary>
    [Theory]
    [InlineData("{ \"size\": 1, \"inner\": { \"size\": 2 }, \"all\": [{ \"size\": 3 }, { \"size\": 4 }] }", true)]
    [InlineData("{ \"size\": 1, \"wide\": true, \"size\": 2 }", false)]
    public void A_name_stands_once_in_its_place(string json, bool fine)
    {
        m_content.Write("bundle/ardo/rules.json", json);
        Assert.Equal(fine, m_content.Build(new AtlasStep(), new TextStep(), new ReferenceCheck()));
        if (!fine) Assert.Contains("\"size\" occurs twice in one object", m_content.Log);
    }

    /// <summary>
    /// NewLetter counts as lying below MenuMail: a dot shown at MenuMail is place enough for it,
    /// and removing MenuMail removes it too. MenuPets isn't above it, so showing MenuPets alone
    /// finds nothing that adds to it. Each badge therefore needs code that adds it, code that
    /// removes it or one above it, and a place on the screen.
    /// </summary>
    [Theory]
    [InlineData("Badges.AddBadgeData(eBadgeType.NewLetter, 7); Badges.RemoveBadge(eBadgeType.MenuMail, 0);", "MenuMail", null)]
    [InlineData("Badges.AddBadgeData(eBadgeType.NewLetter, 7);", "MenuPets", "MenuPets has a badge on the screen, but nothing adds it")]
    [InlineData("Badges.AddBadgeData(eBadgeType.Other, 7); Badges.RemoveBadge(eBadgeType.Other, 0);", "Other", null)]
    [InlineData("Badges.AddBadgeData(eBadgeType.NewLetter, 7); Badges.RemoveBadge(eBadgeType.MenuMail, 0);", "NewLetter", null)]
    [InlineData("Badges.AddBadgeData(eBadgeType.NewLetter, 7);", "MenuMail", "NewLetter is added, but nothing removes it")]
    [InlineData("Badges.RemoveBadge(eBadgeType.NewLetter, 7);", "MenuMail", "MenuMail has a badge on the screen, but nothing adds it")]
    [InlineData("Badges.AddBadgeData(eBadgeType.MenuPets, 7);", "", "MenuPets is added, but neither it nor a badge above it is on the screen")]
    public void Each_red_dot_has_a_light_and_a_place(string code, string shown, string? fault)
    {
        // The checked enum is a small one written here, so the rows don't depend on the badges of
        // the game.
        m_content.Write("Dots.cs",
            "enum eBadgeType\n{\n    MenuMail = 600000,\n    NewLetter = 610000,\n    MenuPets = 700000,\n    [RootBadge] Other = 800000,\n}");
        m_content.Write("Code.cs", code);
        m_content.Write("Lookups.txt", "");
        m_content.Write("tables/notice.txt", "meta_id key");
        // With nothing shown the template stays empty, which gives the last row a badge without a
        // place.
        m_content.Write("bundle/ui/a/window.ui", shown.Length == 0 ? "" : $"dot sprite 5x5\n  : BadgeComponent m_BadgeType={shown}");
        Assert.Equal(fault == null, m_content.Build(new BadgeCheck("Code.cs", "Dots.cs", "Lookups.txt")));
        if (fault != null) Assert.Contains(fault, m_content.Log);
    }

    /// <summary>
    /// The names after &lt;- are the sender methods that post the message, separated by |; without
    /// them the method has the message's own name. Passing TellAll as a delegate counts as posting,
    /// even though it isn't called there. "none" means that no method sends it. "alone" allows a
    /// message with only one of the two sides, but becomes a fault once both exist.
    /// </summary>
    [Theory]
    [InlineData("MoneyChanged(int value)", "MessageSender.Instance.MoneyChanged(5); On<Message.MoneyChanged>(Show);", null)]
    [InlineData("Money = MoneyChanged(int value) <- Tell | TellAll", "Clicked.Add(MessageSender.Instance.TellAll); On<Message.MoneyChanged>(Show);", null)]
    [InlineData("MoneyChanged(int value)", "On<Message.MoneyChanged>(Show);", "MoneyChanged has a handler, but nothing posts it")]
    [InlineData("MoneyChanged(int value) <- Tell", "MessageSender.Instance.Tell(5);", "MoneyChanged is posted, but has no handler")]
    [InlineData("MoneyChanged() <- none", "", "MoneyChanged is neither posted nor handled")]
    [InlineData("alone MoneyChanged()", "On<Message.MoneyChanged>(Show);", null)]
    [InlineData("alone MoneyChanged()", "MessageSender.Instance.MoneyChanged(); On<Message.MoneyChanged>(Show);",
        "MoneyChanged is both posted and handled: delete 'alone'")]
    public void Each_message_is_posted_and_heard(string message, string code, string? fault)
    {
        m_content.Write("Messages.txt", "[Money 4]\n" + message);
        m_content.Write("Code.cs", code);
        Assert.Equal(fault == null, m_content.Build(new MessageCheck("Code.cs", "Messages.txt")));
        if (fault != null) Assert.Contains(fault, m_content.Log);
    }

    /// <summary>
    /// Indentation decides what a line belongs to, so "turn" four spaces deep lies below "put" and
    /// is refused there. Unknown words are refused both as the start of a line and as a setting
    /// within it.
    /// </summary>
    [Theory]
    [InlineData("  put tree 1 2", null)]
    [InlineData("  putt tree 1 2", "a line \"putt\" isn't allowed below \"place\"")]
    [InlineData("  put tree 1 2 trun=90", "\"trun\" isn't allowed in a line \"put\"")]
    [InlineData("  put tree 1 2 aflaot", "\"aflaot\" isn't allowed in a line \"put\"")]
    [InlineData("  put tree 1 2 afloat\n    turn 90", "a line \"turn\" isn't allowed below \"put\"")]
    [InlineData("  zone 21808009 Field", null)]
    [InlineData("  zone 21808009 Field\n    strat 0 0", "a line \"strat\" isn't allowed below \"zone\"")]
    public void Places_are_written_in_known_words(string lines, string? fault)
    {
        // The real word list of the project is copied, so these rows also fail if a word they use,
        // such as "afloat", is taken out of it.
        m_content.Write(PlaceCheck.Words, File.ReadAllText(Path.Combine(ProjectFolder.Find("content"), PlaceCheck.Words)));
        m_content.Write("world/places/pond.txt", "place pond size=64\n" + lines);
        Assert.Equal(fault == null, m_content.Build(new PlaceCheck()));
        if (fault != null) Assert.Contains("error: " + fault, m_content.Log);
    }
}
