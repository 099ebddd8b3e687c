/*
 * Drives the skill window, the union skills and the character page with a warrior called Fighter,
 * and compares what the client shows with what the server stores. Begin starts the realm, makes
 * and prepares the character, logs in and returns the server's object once the town accepts input.
 * The tests then press buttons and wait for the effect, since each change has to travel to the
 * server and back. Raise, Equip and the skill slots work on whatever is selected in the window, so
 * the selection has to come first.
 */
using Ardo.Combat;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Net;
using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Skills;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using money_meta;

namespace Ardo;

/// <summary>All pages of the skill window, used by a player of level 24.</summary>
public sealed class SkillFlowTests : GamePlayer
{
    const int WARRIOR = 101, SKILLS_OPEN = 1003, EMBER_CUT = 300111, FORGE_CUT = 301111, TWIN_ARC = 300112, HEARTH = 1, COAT = 3, CLASS_GUIDE = 1510;

    /// <summary>
    /// Finds the window anew on each use; it may only be read while the skill window is open.
    /// </summary>
    static SkillUI Window => Shown<SkillUI>(eUI_TYPE.Skill)!;

    [Fact]
    public void Skills_are_raised_laid_ready_called_and_forgotten()
    {
        Character character = Begin();
        Press("T");
        Await("the skills", () => Ui.IsOpenUI(eUI_TYPE.Skill) && Says("Ember Cut"));

        // Raises the skill as far as level and points allow, which unlocks a reward.
        Raise(character, EMBER_CUT);
        Press("the thanks", () => Shown<SkillUI_LevelUpReward>(eUI_TYPE.SkillLevelUpReward)?.m_btnClose);
        Press("Twin Arc",
            () => Window.m_skillList.Node.GetAll<SkillUI_SkillListItem>(below: true)
                .FirstOrDefault(item => item.m_lbName.Text == "Twin Arc")?.Node.Get<Button>());
        // The place takes the skill that was selected just before, so Twin Arc has to be pressed
        // first.
        Press("the first place", () => Window.m_equip.m_iconActive[0].btnClick);
        Await("they have changed places", () => SkillManager.Instance.GetActiveSkill(0, 0)?.Meta_id == TWIN_ARC);
        // Twin Arc is still the selected skill here, which Raise relies on.
        Raise(character, TWIN_ARC);
        Press("more thanks", () => Shown<SkillUI_LevelUpReward>(eUI_TYPE.SkillLevelUpReward)?.m_btnClose);

        // A job change and the skill that it brings.
        Press("the callings", () => Window.m_tabType.GetToggle((int)SkillUI.eTabType.Ex));
        Press("the calling", () => Window.m_ex.m_btnExChange);
        Press("the answer", Yes);
        // The same button first asks for the calling and later opens its skill, so the job must be
        // set before it is pressed again.
        Await("the calling is taken", () => character.Get<SkillState>().Job == 1);
        Await("the new skills", () => Ui.IsOpenUI(eUI_TYPE.SkillExResult));
        Press("yes", () => Shown<SkillUI_Ex_Result>(eUI_TYPE.SkillExResult)?.m_btnClose);
        Press("the opening", () => Window.m_ex.m_btnExChange);
        // Forge Cut arrives at level 5 without being raised itself.
        Await("Forge Cut", () => LevelOf(character, FORGE_CUT) == 5 && Ui.IsOpenUI(eUI_TYPE.SkillExOpenPopup));
        Press("Escape");
        Await("the window again", () => !Ui.IsOpenUI(eUI_TYPE.SkillExOpenPopup));

        // The union skills, which depend on the levels of all characters of the account.
        Press("the souls", () => Window.m_tabType.GetToggle((int)SkillUI.eTabType.Soul));
        Press("kinship", () => Window.m_soul.Node.GetAll<OpensWindow>(below: true).FirstOrDefault());
        Press("learn", () => Shown<UnionSkillUI>(eUI_TYPE.UnionSkillPopup)?.m_btnOpen);
        Press("the answer", Yes);
        Await("it is learned", () => BuffManager.Instance!.GetUnionAllOpenSkills().Contains(HEARTH));
        Press("Escape");

        Press("the weapons", () => Window.m_tabType.GetToggle((int)SkillUI.eTabType.Weapon));
        Press("forget all", () => Window.m_btnSkillReset);
        Press("yes", () => Shown<SkillUI_SkillResetPopup>(eUI_TYPE.SkillResetPopup)?.m_btnReset);
        // Forgetting sets the skills back to level 1; it doesn't remove them from the list.
        Await("all forgotten", () => character.Skills.TrueForAll(skill => skill.Level == 1));
        // Reads the points on the server's thread, since that thread may still be returning them.
        long points = Realm.Game!.Read(() => Wallet.AmountOf(character, money_type_e.skillpoint_basic));
        // Each level after the first is worth three points, so at level 24 all 3 * 23 = 69 must be
        // back.
        Assert.Equal(3 * (character.Level - 1), points);
        // The question has to be closed first, so that Escape reaches the skill window beneath it.
        Await("the question is gone", () => !Ui.IsOpenUI(eUI_TYPE.SkillResetPopup));
        Press("Escape");
        Await("the town", () => !Ui.IsOpenUI(eUI_TYPE.Skill));
    }

    /// <summary>The role that was shown last becomes the character's role when the window closes, or when the character leaves the zone.</summary>
    [Fact]
    public void Another_set_another_role_and_a_soul_are_chosen()
    {
        Character character = Begin(prepare: made => made.DoneQuests.AddRange(
            Realm.Game!.Data.Rows<quest_meta.quest_data>().Values.Where(quest => quest.Type == QuestType_e.Main).Select(quest => quest.Meta_id)));
        OpenSkills();
        Press("the second set", () => Window.m_equip.m_listDeck[1].m_btnSelect);
        // The last enabled button of the price box is the one that agrees to pay.
        Press("the price", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.Node.GetAll<Button>(below: true).LastOrDefault(button => button.isEnabled));
        // Begin gives 500 diamonds and the set costs 20.
        Await("the set is open", () => character.Diamond == 480 && !Window.m_equip.m_listDeck[1].m_objLock.Active);
        // The first press only bought the set; this one puts it to use. Decks are numbered from 1
        // while the list counts from 0, so entry 1 is deck 2.
        Press("the second set", () => Window.m_equip.m_listDeck[1].m_btnSelect);
        Await("the set is in use", () => character.Get<SkillState>().Deck == 2 && Window.m_equip.m_listDeck[1].m_objSelect.Active);
        Press("Twin Arc", () => Entry("Twin Arc")?.Node.Get<Button>());
        Press("the first place", () => Window.m_equip.m_iconActive[0].btnClick);
        Await("the second set has another skill", () => SkillManager.Instance.GetActiveSkill(0, 0)?.Meta_id == TWIN_ARC);
        Press("the first set", () => Window.m_equip.m_listDeck[0].m_btnSelect);
        // Ember Cut must still be in the first place here, because the change to Twin Arc belongs
        // to the second set alone.
        Await("the first set is as before", () => character.Get<SkillState>().Deck == 1 && SkillManager.Instance.GetActiveSkill(0, 0)?.Meta_id == EMBER_CUT);

        Press("the souls", () => Window.m_tabType.GetToggle((int)SkillUI.eTabType.Soul));
        foreach (int soul in (int[])[0, 1])
        {
            Press("a soul", () => Souls.ElementAtOrDefault(soul)?.m_btnSkillEquip);
            // Putting on the second soul must take off the first, so exactly one row may carry the
            // mark.
            Await("the soul is worn", () => Souls[soul].m_objSkillEquiped.Active && Souls.Count(row => row.m_objSkillEquiped.Active) == 1);
        }

        Press("the roles", () => Window.m_tabType.GetToggle((int)SkillUI.eTabType.Role));
        // Cleave must be missing as well, since a list that still shows the other skills would
        // also pass a check for Over Here alone.
        Await("the first role's skills", () => Entry("Over Here") is not null && Entry("Cleave") is null);
        Press("the second role", () => Window.m_equip.m_tabRole.GetToggle(1));
        Await("the second role's skills", () => Entry("Sharp Look") is not null);
        // Closing the window is what hands over the role here, so the server's role is checked
        // only afterwards.
        Leave(eUI_TYPE.Skill);
        Await("the second role", () => character.Get<SkillState>().Role == Role_e.Dealer && SkillManager.Instance.GetRoleSkill(0)?.Meta_name == "Sharp Look");
        OpenSkills();
        Press("the first role", () => Window.m_equip.m_tabRole.GetToggle(0));
        Await("the first role's skills", () => Entry("Over Here") is not null && Entry("Cleave") is null);
        // The window stays open this time, so the role has to be handed over by the change of
        // channel.
        NetworkManager.Instance!.cq_local_channel_enter(2);
        Await("the first role", () => character.Get<SkillState>().Role == Role_e.Tanker);
        Await("another channel", IsPlaying);
    }

    /// <summary>
    /// Builds a new list from the current rows on each use and skips rows of other types.
    /// </summary>
    static List<SkillUI_SoulItem> Souls => [.. Window.m_soul.m_reuseGrid.Rows.OfType<SkillUI_SoulItem>()];

    /// <summary>
    /// Compares the exact label and returns null if there is no such entry, which the tests also
    /// use to check that a skill is absent.
    /// </summary>
    static SkillUI_SkillListItem? Entry(string skill) =>
        Window.m_skillList.Node.GetAll<SkillUI_SkillListItem>(below: true).Find(item => item.m_lbName.Text == skill);

    /// <summary>
    /// Waits for Ember Cut as well as the window, since the list may be filled later than the
    /// window opens.
    /// </summary>
    void OpenSkills()
    {
        Press("T");
        Await("the skills", () => Ui.IsOpenUI(eUI_TYPE.Skill) && Says("Ember Cut"));
    }

    /// <summary>Skills that a level-up unlocks must also become available in a skill window that is already open.</summary>
    [Fact]
    public void A_new_level_opens_skills_in_the_open_window()
    {
        Character character = Begin(level: 5);
        Press("T");
        Await("the skills", () => Ui.IsOpenUI(eUI_TYPE.Skill) && Says("Ground Splitter"));
        // Makes sure that the skill is locked at level 5, or the wait below would prove nothing.
        Assert.True(IsLocked());
        // Raises the avatar in play while the window stays open, so the lock can only go if the
        // shown list is refreshed.
        Realm.Game!.Do(() => Rewards.RaiseToLevel(Realm.Game.PlayerOf(character)!.Avatar!, 6, Realm.Game.Data));
        Await("it opens", () => !IsLocked());

        // First throws if the skill isn't listed, so a locked skill has to be in the list too.
        bool IsLocked() => Window.m_skillList.Node.GetAll<SkillUI_SkillListItem>(below: true)
            .First(item => item.m_lbName.Text == "Ground Splitter").m_objLock.Active;
    }

    /// <summary>The guide to class changes would be of no use before the player has spent enough skill points, so it waits for them.</summary>
    [Fact]
    public void The_guide_to_class_changes_comes_with_the_last_skill_point_that_they_need()
    {
        // Marks 1007 and 1501 to 1509 as done, which leaves 1510, the guide of this test, as the
        // next of that run.
        Character character = Begin(prepare: made => made.DoneQuests.AddRange([1007, .. Enumerable.Range(1501, 9)]));
        Press("T");
        Await("the skills", () => Ui.IsOpenUI(eUI_TYPE.Skill) && Says("Ember Cut"));
        Raise(character, EMBER_CUT);
        Press("the thanks", () => Shown<SkillUI_LevelUpReward>(eUI_TYPE.SkillLevelUpReward)?.m_btnClose);
        // Checks in each of 180 frames, so that a guide which opens only briefly after the first
        // skill is noticed too.
        for (int i = 0; i < 180; i++)
        {
            Step();
            Assert.False(Ui.IsOpenUI(eUI_TYPE.TutorialGuide));
        }
        Press("Twin Arc",
            () => Window.m_skillList.Node.GetAll<SkillUI_SkillListItem>(below: true)
                .FirstOrDefault(item => item.m_lbName.Text == "Twin Arc")?.Node.Get<Button>());
        Raise(character, TWIN_ARC);
        Await("the reward", () => Ui.IsOpenUI(eUI_TYPE.SkillLevelUpReward));
        // The points are spent by now, but the guide must also wait until the reward window is
        // closed.
        for (int i = 0; i < 60; i++) Step();
        Assert.False(Ui.IsOpenUI(eUI_TYPE.TutorialGuide));
        Press("more thanks", () => Shown<SkillUI_LevelUpReward>(eUI_TYPE.SkillLevelUpReward)?.m_btnClose);
        Await("the guide", () => TutorialManager.Instance.GuideCondition == DisplayUIType_e.Change_Jop);
        // The guide counts as complete as soon as it begins, not when the player has followed it
        // to its end.
        Assert.True(Quests.QuestManager.IsComplete(CLASS_GUIDE));
        for (int i = 0; i < 60; i++) Step();
        Look("guide");
    }

    /// <summary>The sum of the levels changes while the player plays, so the page must not show the sum of the last zone change.</summary>
    [Fact]
    public void The_character_page_says_when_union_skills_begin_and_shows_a_new_one_at_once()
    {
        // Level 9 is one short of the 10 levels that the message below names.
        Character character = Begin(level: 9);
        OpenPage();
        Assert.All(Sockets, socket => Assert.Equal((true, false, false), (socket.m_objLock.Active, socket.m_objNew.Active, socket.m_btnIcon.isEnabled)));
        // The button of a locked slot is disabled, yet a press must still be answered with the
        // reason.
        Press("a locked slot", () => Sockets[0].m_btnIcon);
        AwaitText("Kinship begins when your characters have 10 levels together.");
        Assert.False(Ui.IsOpenUI(eUI_TYPE.UnionSkillPopup));
        Leave(eUI_TYPE.ShowMyInforMation);

        Realm.Game!.Do(() =>
        {
            Rewards.RaiseToLevel(Realm.Game.PlayerOf(character)!.Avatar!, 24, Realm.Game.Data);
            // Opens both union skills directly in the account, so they are known but not yet
            // placed in a slot.
            foreach (int skill in (int[])[HEARTH, COAT]) Realm.Game.PlayerOf(character)!.Session!.Account.Get<UnionSkillState>().Open.Add(skill);
        });
        // The client has to know the new level before the page is opened again.
        Await("the new level", () => UnitManager.Instance!.PC!.p_UnitData.Level == 24);
        HearOut();
        OpenPage();
        Await("the slots are open", () => Sockets.TrueForAll(socket => !socket.m_objLock.Active && socket.m_objNew.Active && socket.m_btnIcon.isEnabled));
        // Kept as text to compare with later; the first union skill must change it.
        string power = Power;
        Press("an empty slot", () => Sockets[0].m_btnIcon);
        Select("Hearth fire");
        Select("Thick coat");
        // A click on the slot must not equip the skill that was selected before.
        Assert.Equal(0, Shown<UnionSkillUI>(eUI_TYPE.UnionSkillPopup)!.m_sockets[0].MetaId);
        Equip("Hearth fire", slot: 0);
        // The union window still lies on top, so the page beneath has to be refreshed without
        // being opened again.
        Await("the page below shows the first skill and the new strength", () => Shows(0, "kinship_fire") && Power != power);
        Equip("Thick coat", slot: 1);
        Await("the page below shows the second skill", () => Shows(1, "kinship_coat") && Shows(0, "kinship_fire"));
        Assert.True(Ui.IsOpenUI(eUI_TYPE.UnionSkillPopup));

        // The icon must be visible, the mark for a new skill gone and the sprite the expected one;
        // an icon left hidden with the right name doesn't count.
        static bool Shows(int slot, string icon) =>
            Sockets[slot] is { m_sprIcon: { Node.ActiveInTree: true } shown, m_objNew.Active: false } && shown.SpriteName == icon;
    }

    static string Power => Shown<CharacterInfoUI_My>(eUI_TYPE.ShowMyInforMation)!.m_characterInfoSetting.m_labelCombatPower!.Text;

    static List<CharacterUnionSkillSetting.UnionSkillSocket> Sockets =>
        Shown<CharacterInfoUI_My>(eUI_TYPE.ShowMyInforMation)!.m_characterUnionSkillSetting.m_sockets;

    void OpenPage()
    {
        Press("the portrait", () => Ui.Node.GetAll<CharacterPageButton>(below: true).FirstOrDefault());
        Await("the character page", () => Ui.IsOpenUI(eUI_TYPE.ShowMyInforMation));
    }

    /// <summary>Selects an unlocked union skill and places it in its slot.</summary>
    void Equip(string skill, int slot)
    {
        Select(skill);
        // Offers the button only while the slot shows its arrow; until the selection has taken
        // effect there is nothing to press.
        Press("the slot", () => Shown<UnionSkillUI>(eUI_TYPE.UnionSkillPopup) is { } window && window.m_sockets[slot] is { m_objArrow.Active: true } socket
            ? socket.m_btnSocket : null);
    }

    void Select(string skill) => Press(skill, () => Shown<UnionSkillUI>(eUI_TYPE.UnionSkillPopup)?.Node.GetAll<UnionSkillItem>(below: true)
        .FirstOrDefault(item => item.m_lbTitle.Text == skill)?.Node.Get<Button>());

    /// <summary>
    /// Raises the skill that is selected in the window; the parameter only serves the check at the
    /// end. The character needs enough points and money to reach level 5.
    /// </summary>
    void Raise(Character character, int skill)
    {
        Press("most", () => Window.m_info.m_btnLevelUpMax);
        Press("the answer", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.Node.GetAll<Button>(below: true).LastOrDefault(button => button.isEnabled));
        Await("the highest step", () => LevelOf(character, skill) == 5 && !Ui.IsOpenUI(eUI_TYPE.MoneyMsgBox));
    }

    /// <summary>
    /// Takes the first button of the message box as the yes, unlike the price box, where it is the
    /// last enabled one.
    /// </summary>
    static Component? Yes() => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.Node.GetAll<Button>(below: true).FirstOrDefault();

    /// <summary>
    /// Returns 0 for a skill that the character doesn't have, so waiting for a level also waits
    /// until it is learned.
    /// </summary>
    static int LevelOf(Character character, int skill) => character.Skills.Find(known => known.MetaId == skill)?.Level ?? 0;

    /// <summary>
    /// The caller's preparation runs after the defaults, so it can add to them or override them,
    /// and before the login, so the client loads the finished character.
    /// </summary>
    Character Begin(int level = 24, Action<Character>? prepare = null)
    {
        StartRealm();
        // The helper client is disposed before the game logs in with the same account.
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.MakeWarrior("Fighter", WARRIOR);
        }
        Character? character = null;
        Realm.Game!.Do(() =>
        {
            character = Realm.Game.Accounts.FindCharacter("Fighter")!;
            (character.Level, character.Gold, character.Diamond, character.Hp) = (level, 10_000, 500, 0);
            character.DoneQuests.AddRange([1001, 1002, SKILLS_OPEN]);
            prepare?.Invoke(character);
        });
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Fighter"));
        Press("the start", () => Selection.m_BtnStart);
        Await("the town",
            () => UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
        // A loaded town isn't enough: a key pressed while input is blocked or a popup is open
        // might not reach the game.
        Await("the screen is clear", () => InputManager.Instance is { bInputBlock: false } && !Ui.IsOpenPopup());
        return character!;
    }
}
