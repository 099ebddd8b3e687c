/*
 * Drives the in-game HUD and the windows around it as a player would meet them. The constructor
 * prepares a warrior and opens the HUD, and most tests then change game data, send a message
 * through MessageSender or press a key. Step and Pass let the client run before the widgets
 * reached through m_ui are read, because much of what they show follows only on a later update.
 * Several theories need none of this and check plain functions for chat text, quest icons, arrow
 * angles and key names. Times are mixed: cool-downs are given in milliseconds, but Pass and Hang
 * take seconds.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Social;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_chatting;
using item_meta;
using quest_meta;
using skill_meta;
using unit_meta;
using zone_meta;
using static Ardo.Combat.UnitDamageFontItem;
using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.Combat;

/// <summary>The HUD of a warrior with one skill.</summary>
public class HudTests : PlayerHost
{
    /// <summary>
    /// SKILL is given to the warrior in the constructor. The other two ids have no row until a test
    /// registers one, with the properties which that test needs.
    /// </summary>
    const int SKILL = 900, FISH = 300, POTION = 30;

    /// <summary>
    /// Holds the window that the constructor opened. A test that closes and reopens the HUD must
    /// not go on reading this field.
    /// </summary>
    readonly InGameInfoUI m_ui;

    /// <summary>
    /// The order matters: skill row, initial skills and slot levels are in place before the warrior
    /// spawns, and the deck and the learned skill before the window opens, so the HUD finds them
    /// when it is built.
    /// </summary>
    public HudTests()
    {
        MetaTable.Instance.With(new skill_data { Meta_id = SKILL, SkillType = SkillType_e.Active, CoolTime = 4000, IconPath = "icon_skill" });
        MetaTable.Instance.Get<character_meta.character_data>(1)!.Initial_skills = [SKILL];
        // The first slot is open from level 1 and the second from level 6. SlotsOpenAtTheirLevels
        // relies on both numbers.
        ConfigManager.Instance!.config.slotOpenLevel_Skill.list = [new() { openLevel = 1 }, new() { openLevel = 6 }];
        Spawn();
        Pc.p_UnitData[SyncVar.PC_SKILL_CURRENT_DECK] = 1;
        // All 16 entries hold 1, so it makes no difference which of them is looked up. The
        // cool-down test expects to find the skill in Slot(0).
        SkillManager.Instance.SetSkillData([new() { Skill_meta_id = SKILL, Skill_level_index = 1, Equip_infos = [.. Enumerable.Repeat((sbyte)1, 16)] }]);
        m_ui = (InGameInfoUI)UIManager.Instance!.Open(eUI_TYPE.InGameInfo)!;
        Step();
    }

    /// <summary>
    /// The index counts from 0 and is looked up anew at each call, so the result follows the
    /// current content of the list.
    /// </summary>
    HUDActiveSkillSlot Slot(int index) => m_ui.m_bottomInfo.m_ActiveSet.m_ActiveSkills[index].m_mainSkillSlot;

    [Fact]
    public void ASkillTellsWhenItIsReadyAgain()
    {
        HUDSlotParts parts = Slot(0).m_parts;
        // 3700 of the skill's 4000 milliseconds are left. Just under 3.7 seconds must read "3", so
        // whole seconds are cut off and not rounded.
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, SKILL, 3700);
        Step();
        Step();
        Assert.Equal("3", parts.m_lbCoolTime.Text);
        Assert.True(parts.m_sprCoolTime.Active);
        // About 0.5 seconds are left now. Below one second the label changes to one decimal, and
        // the fill is the remaining share, about 0.5 / 4 = 0.125. The ranges leave room for the
        // length of the frames.
        Pass(3.2f);
        Assert.Matches("^0[.][3-6]$", parts.m_lbCoolTime.Text);
        Assert.InRange(parts.m_sprCoolTime.FillAmount, 0.05f, 0.2f);
        // This goes past the end of the cool-down, when both the overlay and the text have to
        // vanish.
        Pass(0.8f);
        Assert.False(parts.m_sprCoolTime.Active);
        Assert.Equal("", parts.m_lbCoolTime.Text);

        // The cool-down goes on while the client hangs.
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, SKILL, 3700);
        Step();
        Step();
        Hang(3);
        Step();
        // 3.7 seconds less the 3 of the hang leave 0.7, and the few steps take a little more. A
        // cool-down that only counted frames would still show about 3 seconds here.
        Assert.Matches("^0[.][5-7]$", parts.m_lbCoolTime.Text);
    }

    [Fact]
    public void SlotsOpenAtTheirLevels()
    {
        Assert.True(Slot(1).IsLock);
        Assert.Equal("Lv. 6", Slot(1).m_parts.m_OpenLevel.Text);
        Pc.p_UnitData[SyncVar.UNIT_LEVEL] = 6;
        // The message makes the slots compare their levels again, so it has to follow the change
        // of the level.
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
        Step();
        Assert.False(Slot(1).IsLock);
        Assert.Equal("", Slot(1).m_parts.m_OpenLevel.Text);
    }

    [Fact]
    public void BlowsAreCountedUntilOneComesTooLate()
    {
        InGameComboUI combo = m_ui.m_GameComboUI;
        // The second count comes after 0.7 seconds and starts the waiting time anew, so the group
        // is still there 1.4 seconds after the first. It is gone 1.2 seconds after the second,
        // which puts the limit between 0.7 and 1.2 seconds. The count of 1200 also shows that the
        // label stops at 999.
        MessageSender.Instance.GameComboCount(2, 0, 1, 0, 0);
        Pass(0.7f);
        MessageSender.Instance.GameComboCount(1200, 0, 1, 0, 0);
        Pass(0.7f);
        Assert.True(combo.m_objComboGroup.Active);
        Assert.Equal("999", combo.m_lbCombo.Text);
        Pass(0.5f);
        Assert.False(combo.m_objComboGroup.Active);
    }

    [Theory]
    [InlineData(AreaType_e.Field, false, true)]
    [InlineData(AreaType_e.Field, true, false)]
    [InlineData(AreaType_e.Dungeon, false, false)]
    public void OnlyFieldsAndTownsHaveAMenu(AreaType_e type, bool prologue, bool shown)
    {
        // The zone must be registered before it is set by its id, and the HUD looks at the zone
        // again when the update message arrives. The prologue flag hides the menu even in a field.
        MetaTable.Instance.With(new zone_data { Meta_id = 7, Type = type, Prologue = prologue });
        World.SetZoneMetaData(7);
        MessageSender.Instance.GameUpdateInGameInfo();
        Assert.Equal(shown, m_ui.m_topInfo.m_Menu.Node.Active);
    }

    [Fact]
    public void TheNewestLinesOfTheChatStandAtTheBottom()
    {
        ChatMainHudUI chat = m_ui.m_bottomInfo.m_ChatNotice.Get<ChatMainHudUI>()!;
        // Seven lines are meant to be at least as many as there are slots, so that each slot is
        // filled and the oldest lines drop out.
        for (int i = 1; i <= 7; i++)
            DataManager.Instance.Access<Chat>().Add(new sn_chatting { ChattingType = ChattingType_e.Normal, Author = "Ash", Contents = $"line {i}" });
        Step();
        // Sorted by height with the topmost first, so shown[^1] is the lowest line whatever the
        // order of the slots in the list.
        ChatMainHudSlot[] shown = [.. chat.m_listChatSlot.Where(slot => slot.Node.Active).OrderByDescending(slot => slot.Node.LocalPosition.Y)];
        Assert.Equal(chat.m_listChatSlot.Count, shown.Length);
        Assert.EndsWith("line 7", shown[^1].m_lbContent.Text);
        Assert.EndsWith($"line {8 - shown.Length}", shown[0].m_lbContent.Text);
        Tap(shown[0].m_btnShown);
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.ChatUI));
    }

    [Fact]
    public void OldLinesOfTheChatAreReachedByDragging()
    {
        ChatMainHudUI chat = m_ui.m_bottomInfo.m_ChatNotice.Get<ChatMainHudUI>()!;
        // Eight times 14 characters make 112, long enough to wrap. As many such lines as there are
        // slots are then taller than the visible area, so there is something to scroll.
        string words = string.Concat(Enumerable.Repeat("and on and on ", 8));
        for (int i = 0; i < chat.m_listChatSlot.Count; i++)
            DataManager.Instance.Access<Chat>().Add(new sn_chatting { ChattingType = ChattingType_e.Normal, Author = "Ash", Contents = words });
        Step();
        // There are exactly as many lines as slots, so the first slot holds the oldest line and
        // the last slot the newest.
        ChatMainHudSlot oldest = chat.m_listChatSlot[0], newest = chat.m_listChatSlot[^1];
        Assert.Equal((false, true), (IsInView(oldest), IsInView(newest)));
        Vector2 start = Place(newest.m_btnShown);
        // Dragging towards smaller Y pulls the content down and brings older lines in from above.
        // The wait afterwards lets the scrolling come to rest.
        Drag(start, start - new Vector2(0, 600));
        Pass(2);
        Assert.Equal((true, false), (IsInView(oldest), IsInView(newest)));

        // A slot hangs down from its position, so half its height is subtracted to get its centre.
        // A slot at -100 with height 40 and a scroll offset of 50 has its centre at -70, and is in
        // view if the area is higher than 140.
        bool IsInView(ChatMainHudSlot slot) =>
            Math.Abs(slot.Node.LocalPosition.Y + chat.m_scroll.Node.LocalPosition.Y - (slot.Height / 2)) < chat.m_objLines.Height / 2;
    }

    [Fact]
    public void EnterOpensTheChatAndSendsTheLine()
    {
        ChatMainHudUI chat = m_ui.m_bottomInfo.m_ChatNotice.Get<ChatMainHudUI>()!;
        Assert.False(chat.m_inputChat.Active);
        Press("Enter");
        Step();
        Type("w2");
        Assert.Equal("w2", chat.m_inputChat.Value);
        Press("Enter");
        Step();
        Assert.False(chat.m_inputChat.Active);
        // One more frame, since a key press that is handled twice would open the line only after
        // it was closed.
        Step();
        Assert.False(chat.m_inputChat.Active, "the key that sends doesn't open the line again");
    }

    [Fact]
    public void AfterAWhisperTheNextWordsGoToTheSameOne()
    {
        ChatMainHudUI chat = m_ui.m_bottomInfo.m_ChatNotice.Get<ChatMainHudUI>()!;
        string me = DataManager.Instance.Player!.UnitName;
        // The calls build on each other, so their order matters. A whisper sets the other person
        // as the target, whoever wrote it. Somebody else's normal line leaves "/Ben " in place,
        // but the player's own normal line clears it.
        Assert.Equal("/Ash ", Next(ChattingType_e.Whisper, "Ash", me));
        Assert.Equal("/Ben ", Next(ChattingType_e.Whisper, me, "Ben"));
        Assert.Equal("/Ben ", Next(ChattingType_e.Normal, "Ash", ""));
        Assert.Equal("", Next(ChattingType_e.Normal, me, ""));
        // The same whisper gave "/Ash " in the first call. An hour later it is too old to be
        // answered by default.
        Assert.Equal("", Next(ChattingType_e.Whisper, "Ash", me, TimeSpan.TicksPerHour));

        // Adds a chat line that was sent the given number of ticks ago, opens the input with Enter
        // and returns the text it begins with. The second Enter closes the input again, which the
        // next call needs because its first Enter must open it.
        string Next(ChattingType_e type, string author, string target, long ago = 0)
        {
            DataManager.Instance.Access<Chat>().Add(
                new sn_chatting { ChattingType = type, Author = author, Target = target, Contents = "Soup?", Send_time = TimeManager.ServerTicks - ago });
            Press("Enter");
            Step();
            string begins = chat.m_inputChat.Value;
            // A message without text isn't sent.
            Press("Enter");
            Step();
            Step();
            return begins;
        }
    }

    /// <summary>The cards of new items must not cover the list of quests, whatever its length, nor the advice after a defeat.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(1, true)]
    public void WhatHasBeenFoundLiesOnNoQuest(int quests, bool isAdvised = false)
    {
        // The quest rows are registered before the list that refers to them by id. The number of
        // quests decides how far down the text of the board reaches.
        MetaTable.Instance.With(Enumerable.Range(1, quests).Select(id => new quest_data { Meta_id = id, Type = QuestType_e.Npc, Meta_name = "Apples" }));
        Quests.QuestManager.Instance.GetQuestHandler.SetQuestList(
            [.. Enumerable.Range(1, quests).Select(id => new ardo_msg_quest.QuestInfo { QuestId = id, Type = QuestType_e.Npc, Objectives = [] })], [], [], []);
        MetaTable.Instance.With(new item_data { Meta_id = POTION, Item_type = ItemType_e.UsePotion });
        // Both potions are put into the bag under the same ids that the message below names, and
        // each of them gets a card of its own.
        for (int i = 1; i <= 2; i++)
            DataManager.Instance.Access<Item>().InsertElement(new ItemInfo { Item_db_id = i, Item_meta_id = POTION, Item_count = 1 }, bNew: false);
        Quests.GameBoardUI board = (Quests.GameBoardUI)UIManager.Instance!.Open(eUI_TYPE.GameBoard)!;
        Step();
        MessageSender.Instance.GameEquipAuto(
            [new() { Item_db_id = 1, Item_meta_id = POTION, Item_count = 1 }, new() { Item_db_id = 2, Item_meta_id = POTION, Item_count = 1 }],
            petEffect: false);
        // Every rectangle in this test is measured in the space of the HUD's node, otherwise the
        // comparisons would mean nothing. Without advice the value stays null and the last
        // assertion holds for each card.
        Bounds? advice = isAdvised ? UiBounds.Of(((UIBase2D)UIManager.Instance.Open(eUI_TYPE.GuidePopup)!).Node, m_ui.Node) : null;
        Pass(0.5f);
        Items.ItemAcquireNotifyElement[] finds = [.. m_ui.Node.GetAll<Items.ItemAcquireNotifyElement>(below: true)];
        Assert.Equal(2, finds.Length);
        Bounds[] cards = [.. finds.Select(find => UiBounds.Of(find.Node, m_ui.Node))];
        Bounds list = board.m_boardQuest.m_scrollView.panel.In(m_ui.Node);
        // The lower end of the quest text counts, not that of the scroll panel, so cards may use
        // the empty part of a short list.
        float last = board.TextBottomIn(m_ui.Node);
        // A card has to end left of the list or lie wholly below the last text. If the list begins
        // at X 300 and its text ends at Y -50, a card that reaches to X 320 must have its top at
        // -50 or lower.
        Assert.All(cards, card => Assert.True(card.Max.X <= list.Min.X || card.Max.Y <= last, $"{card} {last}"));
        Assert.False(Overlap(cards[0], cards[1]));
        Assert.All(cards, card => Assert.False(advice is { } shown && Overlap(card, shown), $"{card} {advice}"));

        // Rectangles that only touch don't overlap: with a from 0 to 10 and b from 10 to 20 the
        // test 10 < 10 fails.
        static bool Overlap(Bounds a, Bounds b) => a.Min.X < b.Max.X && b.Min.X < a.Max.X && a.Min.Y < b.Max.Y && b.Min.Y < a.Max.Y;
    }

    /// <summary>
    /// The bar in the expected value separates the pieces, so no text may contain one. The blank at
    /// a break is dropped. The longest piece of words has 49 characters and the next word would
    /// make it 52, so the limit lies between. Where there is no blank, the cut falls between two
    /// emoji and never inside one, as each takes two chars.
    /// </summary>
    [Theory]
    [InlineData("Good morning", "Good morning")]
    [InlineData("The beacon on the hill has been burning since yesterday, and nobody knows why",
        "The beacon on the hill has been burning since|yesterday, and nobody knows why")]
    [InlineData("Somebody has to carry the soup over to the lamplighters, and somebody has to say that it was my idea",
        "Somebody has to carry the soup over to the|lamplighters, and somebody has to say that it was|my idea")]
    [InlineData("Aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa😀😀", "Aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa😀|😀")]
    public void LongLinesAreSaidInPiecesThatEndBetweenWords(string text, string pieces) => Assert.Equal(pieces.Split('|'), ChatSplitter.Of(text));

    /// <summary>
    /// The last argument is the address with which the input was opened. Only behind such an
    /// address does a second name replace the first, so "/Bert /shrug fine" without it remains a
    /// whisper to Bert. A name needs a blank after it, and a slash in the middle of a word begins
    /// no name.
    /// </summary>
    [Theory]
    [InlineData("/Ann hi there", "Ann", "hi there")]
    [InlineData("/Ann", "", "/Ann")]
    [InlineData("hi /Ann there", "", "hi /Ann there")]
    [InlineData("/Bert /Ann don't tell Bert", "Ann", "don't tell Bert", "/Bert ")]
    [InlineData("/Bert  /Ann ", "Ann", "", "/Bert ")]
    [InlineData("/Bert /shrug fine", "Bert", "/shrug fine")]
    [InlineData("/Bert it's 7/8 full", "Bert", "it's 7/8 full", "/Bert ")]
    public void ANameInFrontMakesALineAWhisper(string text, string target, string words, string begun = "") =>
        Assert.Equal((target, words), ChatSplitter.Address(text, begun));

    [Theory]
    [InlineData(60, false)]
    [InlineData(40, true)]
    public void TheChosenDraughtIsDrunkWhenHealthIsLow(int health, bool drinks)
    {
        // The cool-down of 5000 milliseconds outlasts the half second that passes below, so it can
        // serve as proof that the potion was drunk.
        MetaTable.Instance.With(new item_data
        {
            Meta_id = POTION, Item_type = ItemType_e.UsePotion, Equip_type = EquipType_e.PotionRecovery, ConsumeCooltime = 5000,
        });
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 1, Item_meta_id = POTION, Item_count = 3 }, bNew: false);
        // Having the potion in the bag isn't the choice: it is the quick slot that says which one
        // is drunk.
        DataManager.Instance.Access<QuickSlot>().SetItem(0, new() { Item_meta_id = POTION });
        Pc.p_UnitData[SyncVar.UNIT_HP] = health;
        Pass(0.5f);
        // The test never uses the item itself. A running cool-down therefore shows that the client
        // did so on its own, at a health of 40 but not of 60.
        Assert.Equal(drinks, DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Item, 0) > 0);
        // If the server refuses a potion because the health is full, the cool-down is reset.
        new Net.Receiver().excutePacketError(new((ushort)ardo_msg.Id_e.sa_item_use, [], (ushort)result_code.ResultCode_e.ITEM_USE_MAX_HP));
        Assert.Equal(0, DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Item, 0));
    }

    /// <summary>The slot empties with the last potion of its kind. Its hint says whether the player has others.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasDrunkTheLastDraughtReadsWhetherThereAreOthers(bool others)
    {
        // A different id of the same type and equip type, so it counts as another potion but can't
        // refill the slot, which is bound to POTION.
        const int OTHER = POTION + 1;
        MetaTable.Instance.With(Draught(POTION), Draught(OTHER));
        Item bag = DataManager.Instance.Access<Item>();
        bag.InsertElement(new() { Item_db_id = 1, Item_meta_id = POTION, Item_count = 1 }, bNew: false);
        if (others) bag.InsertElement(new() { Item_db_id = 2, Item_meta_id = OTHER, Item_count = 20 }, bNew: false);
        DataManager.Instance.Access<QuickSlot>().SetItem(0, new() { Item_meta_id = POTION });
        // Uses one piece of the stack with database id 1. It held just one, so the slot's own kind
        // runs out.
        Items.ItemManager.ExecuteEvent(1, new Item.UseParam(1));
        Pass(1.5f);
        HUDItemSlot slot = m_ui.m_bottomInfo.m_ItemSet.m_listSlot[0];
        Assert.Equal((!others, others), (slot.m_objNone.Active, slot.m_objOthers.Active));

        static item_data Draught(int id) => new() { Meta_id = id, Item_type = ItemType_e.UsePotion, Equip_type = EquipType_e.PotionRecovery };
    }

    /// <summary>
    /// Negative damage is healing and gets a plus sign, except for HideSeekHit, which keeps the
    /// number as it is. Zero shows nothing after a normal hit, but a block still gets its own text.
    /// </summary>
    [Theory]
    [InlineData(1234, true, eHitResult.Normal, "1234")]
    [InlineData(1234, false, eHitResult.Normal, "1234")]
    [InlineData(-50, false, eHitResult.Normal, "+50")]
    [InlineData(-2, false, eHitResult.HideSeekHit, "-2")]
    [InlineData(0, true, eHitResult.Normal, null)]
    [InlineData(0, true, eHitResult.Block, "71211")]
    public void NumbersTellWhatABlowDid(int damage, bool attack, eHitResult result, string? text)
    {
        UnitDamageUI numbers = (UnitDamageUI)UIManager.Instance!.Open(eUI_TYPE.Damage)!;
        numbers.SetDamage(damage, Pc.p_Transform.Position, attack, result);
        Assert.Equal(text is null ? 0 : 1, numbers.Shown);
        // The template m_objItem lies below the same node and is left out. SingleOrDefault also
        // fails if one blow brings up two numbers.
        Assert.Equal(text, numbers.Node.GetAll<UnitDamageFontItem>(below: true).SingleOrDefault(item => item != numbers.m_objItem)?.m_lbDamage.Text,
            ignoreCase: true);
        Pass(1.5f);
        Assert.Equal(0, numbers.Shown);
    }

    [Fact]
    public void NumbersOfFoesWhoStandBehindEachOtherLieBesideEachOther()
    {
        UnitDamageUI numbers = (UnitDamageUI)UIManager.Instance!.Open(eUI_TYPE.Damage)!;
        Step();
        Camera eye = IWorldCamera.Instance!.MainCamera!;
        // The six points lie 6, 8 and so on up to 16 units ahead on the camera's axis, so they all
        // project to the same spot. Only the UI can move the numbers apart.
        for (int i = 0; i < 6; i++) numbers.SetDamage(1234, eye.Node.Position + (eye.Node.Forward * (6 + (2 * i))), isAttack: true, eHitResult.Normal);
        Step();
        // The viewport gives fractions of the screen, and the size of the canvas turns them into
        // the units in which the texts are laid out.
        Vector2[] seen = [.. numbers.Node.GetAll<UnitDamageFontItem>(below: true).Select(item => eye.ToViewport(item.Node.Position))
            .Select(view => new Vector2(view.X * Canvas.Width, view.Y * Canvas.Height))];
        Assert.Equal(6, seen.Length);
        // Compares each of the 15 pairs once. Two numbers are clear of each other if they are more
        // than 60 units apart sideways or more than 24 in height.
        for (int i = 0; i < seen.Length; i++)
            for (int k = 0; k < i; k++)
                Assert.True(Math.Abs(seen[i].X - seen[k].X) > 60 || Math.Abs(seen[i].Y - seen[k].Y) > 24, $"{seen[i]} lies over {seen[k]}");
    }

    /// <summary>Announcements by the server have a line of their own, and are shown only once. A notice that can't be seen at the moment waits.</summary>
    [Fact]
    public void NewsRunAcrossTheScreenWhenTheyCanBeSeen()
    {
        InGameNoticeItem line = m_ui.m_topInfo.m_noticeItem, realm = m_ui.m_topInfo.m_noticeGM;
        MessageSender.Instance.GameNoticeMessageItem("a crown");
        MessageSender.Instance.GameNoticeMessageItem("a boot");
        MessageSender.Instance.CommunityGMNotice("rest");
        MetaTable.Instance.With(new unit_data { Meta_id = FISH, UnitType = UnitType_e.Boss });
        // The first 60 is the id by which the boss is removed later, while the one in Pass is
        // seconds. After that minute behind the boss bar both lines must still hold their first
        // text.
        Come(60, FISH, z: 10);
        Pass(60);
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.BossHp));
        Assert.Equal(("a crown", "rest"), (line.m_lbNotice.Text, realm.m_lbNotice.Text));
        Units.RemoveUnit(60);
        Pass(2);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.BossHp));
        List<string> seen = [], said = [];
        (float place, float other) = (float.MinValue, float.MinValue);
        // Runs until the item line has nothing left to show. The limit of 6000 frames ends the
        // test if that never happens.
        for (int i = 0; i < 6000 && line.Node.Active; i++)
        {
            Note(line, seen, ref place);
            // The server's line can finish first. Its position is then no longer looked at, so
            // nothing is counted after its end.
            if (realm.Node.Active) Note(realm, said, ref other);
            Step();
        }
        Assert.Equal(["a crown", "a crown", "a crown", "a boot", "a boot", "a boot"], seen);
        Assert.Equal(["rest"], said);

        // The text runs to the left, so a jump to the right means that a new run has begun. The
        // positions 400, 396, 392, 400 give two entries, as the starting value is lower than any
        // position. Each line keeps its own last place between the frames.
        static void Note(InGameNoticeItem line, List<string> seen, ref float place)
        {
            float now = line.m_objNotice.Node.LocalPosition.X;
            if (now > place) seen.Add(line.m_lbNotice.Text);
            place = now;
        }
    }

    /// <summary>The photo mode hides invitations, so it can't be opened while party members are asked whether they come along to a dungeon.</summary>
    [Theory]
    [InlineData(RunRequest.eStep.PartyIsAsked, true)]
    [InlineData(RunRequest.eStep.Runs, false)]
    public void PicturesWaitForASearch(RunRequest.eStep step, bool opens)
    {
        DataManager.Instance.Access<Party>().Search = new(5) { Step = step };
        // Invokes the handler directly, so the result depends on the step of the search alone and
        // not on whether the button can be hit.
        m_ui.m_bottomInfo.m_btnUIOff.Clicked.Invoke();
        Assert.Equal(opens, UIManager.Instance!.IsOpenUI(eUI_TYPE.Picture));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    public void WhatIsFarStaysAtTheEdgeOfTheMap(int rotation)
    {
        // The zone reaches from -200 to 200 both ways, and its bounds and rotation must be set
        // before map.Set() is called.
        zone_data zone = MetaTable.Instance.Get<zone_data>(FIELD)!;
        (zone.Minimap_rotation, zone.BoundInfo) = (rotation, new() { Lt = new() { X = -200, Z = 200 }, Rb = new() { X = 200, Z = -200 } });
        MetaTable.Instance.With(new unit_data { Meta_id = FISH, UnitType = UnitType_e.Gimmick });
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int> { [SyncVar.UNIT_META_ID] = FISH, [SyncVar.UNIT_INSTANT_ID] = FISH });
        // The unit stands at X 150, inside the zone but far from the player. Its own fields travel
        // in the mask and values encoded above.
        Units.FadeIn([new() { Pos_x = 150, Dest_x = 150, Sync_var_size = (short)SyncVar.PC_END, Sync_var_mask = mask, Sync_var_values = values }]);
        InGameInfoMinimap map = m_ui.m_topInfo.m_MiniMap;
        map.Set();
        map.UpdateGimmick(FISH, ObjectStateType_e.Open);
        map.UpdateMinimap(bHideUI: false);
        InGameInfoMinimapIcon mark = map.Node.GetAll<InGameInfoMinimapIcon>(below: true).Single(icon => icon.WorldPos.X == 150);
        // Both positions are in world space, so the difference includes the scale of the map. The
        // unscaled width and height are multiplied by it below to be comparable.
        Vector3 seen = mark.Node.Position - map.m_mapRoot.Node.Position;
        float scale = map.m_mapRoot.Node.Scale.X;
        Vector2 edge = new Vector2(map.m_mapRoot.Width, map.m_mapRoot.Height) * scale / 2;
        // A map turned by 90 degrees shows the world's +X as up instead of right.
        Vector2 way = rotation == 0 ? Vector2.UnitX : Vector2.UnitY;
        // Along that way the mark must lie in the outer part, from 60 to 100 percent of the
        // distance to the edge. Across it, it may be off by at most half a unit before scaling.
        Assert.InRange(Vector2.Dot(new(seen.X, seen.Y), way), 0.6f * Vector2.Dot(edge, way), Vector2.Dot(edge, way));
        Assert.Equal(0, Vector2.Dot(new(seen.X, seen.Y), Vector2.One - way) / scale, 0.5f);
    }

    /// <summary>
    /// The three flags are auto play, failed and waiting. A waiting main quest gets the fail icon
    /// without having failed. Retry_and_popup selects the active icons, with one of their own for
    /// failure. A failed NPC quest without a retry gets no mark at all, which is the null.
    /// </summary>
    [Theory]
    [InlineData(QuestType_e.Main, (RetryType_e)0, false, false, false, eICON_TYPE.MainQuest)]
    [InlineData(QuestType_e.Main, (RetryType_e)0, false, false, true, eICON_TYPE.MainQuestFail)]
    [InlineData(QuestType_e.Main, RetryType_e.Retry_and_popup, true, false, false, eICON_TYPE.MainQuestActive)]
    [InlineData(QuestType_e.Main, RetryType_e.Retry_and_popup, false, true, false, eICON_TYPE.MainQuestActiveHardFail)]
    [InlineData(QuestType_e.Npc, (RetryType_e)0, false, false, false, eICON_TYPE.NpcQuest)]
    [InlineData(QuestType_e.Npc, (RetryType_e)0, false, true, false, null)]
    public void QuestsLookLikeWhatTheyWant(QuestType_e type, RetryType_e retry, bool auto, bool fail, bool waits, eICON_TYPE? look) =>
        Assert.Equal(look, MapMarks.TypeOf(new() { Type = type, Retry_type = retry, Auto_play = auto }, fail, waits));

    /// <summary>
    /// The angle grows counter-clockwise from straight ahead, so a goal on the right gives 270 and
    /// not 90. The lengths 4 and 30 differ to show that only the directions count.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 270)]
    [InlineData(-1, 0, 90)]
    [InlineData(0, -1, 180)]
    public void TheArrowPointsWhereTheGoalLies(float x, float z, int roll) =>
        Assert.Equal(roll, InGameInfoAutoDir.GetRoll(Vector2.UnitY * 4, new Vector2(x, z) * 30));

    [Fact]
    public void TheArrowShowsOnTheWayToWhatIsFar()
    {
        InGameInfoAutoDir arrow = m_ui.m_topInfo.m_autoDir;
        // A goal at Z 14 is too near for an arrow, and one at 40 is far enough.
        MessageSender.Instance.MenuAutoDir(eAUTO_TYPE.Move, new(0, 0, 14));
        Assert.False(arrow.m_objRoot.Active);
        MessageSender.Instance.MenuAutoDir(eAUTO_TYPE.Move, new(0, 0, 40));
        Assert.True(arrow.m_objRoot.Active);
        // The message shows the arrow at once, but the next update hides it again because the
        // player isn't moving.
        Step();
        Assert.False(arrow.m_objRoot.Active, "nobody walks");
    }

    [Fact]
    public void TheBarOfWorkGoesWithTheWorker()
    {
        // The bar is hidden until work begins, so inactive nodes have to be searched as well.
        UnitProgressBarUI bar = m_ui.m_bottomInfo.Node.GetAll<UnitProgressBarUI>(below: true, inactive: true).Single();
        // The first round breaks the work off, and the second lets it run to its end.
        for (int i = 0; i < 2; i++)
        {
            Pc.p_UnitState.ChangeState(UnitState.eSTATE.Gather, new UnitState.GatherParam(3, Vector3.UnitZ, gimmick_meta.GimmickType_e.Mining));
            MessageSender.Instance.GameProgressBar(2, "Mining");
            Pass(1);
            // One of the two seconds has passed, so the bar is about half full.
            Assert.InRange(bar.m_progressBar.Value, 0.4f, 0.6f);
            if (i == 0) Pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle, null, bForce: true);
            // After the interruption the bar must be gone within 0.1 seconds. In the second round
            // 2.2 seconds have passed, and the full bar still stands for a moment before it goes.
            Pass(i == 0 ? 0.1f : 1.2f);
            Assert.Equal(i == 1, bar.m_objRoot.Active);
        }
        Pass(0.5f);
        Assert.False(bar.m_objRoot.Active);
    }

    [Fact]
    public void TheBackKeyFirstClosesWhatIsOpen()
    {
        HUDItemSet items = m_ui.m_bottomInfo.m_ItemSet;
        items.OnDetailView(0);
        Press("Escape");
        Step();
        Assert.False(items.m_listHudItemEquip[0].Node.Active);
        // One press does only one thing: closing the details must not also bring up the box that
        // the second press opens.
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox_Patch));
        Press("Escape");
        Step();
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox_Patch));
    }

    /// <summary>The HUD is opened anew after each zone change and reconnect. A message box that was opened before still gets the keys first.</summary>
    [Fact]
    public void ABoxThatWasThereBeforeTheScreenIsAnsweredFirst()
    {
        foreach (string key in (string[])["Escape", "Enter"])
        {
            // The HUD is closed first so that the box is the older of the two windows when the key
            // arrives. In the second round this closes the HUD that the first one opened.
            UIManager.Instance!.Close(eUI_TYPE.InGameInfo);
            MsgBoxUI.Show("", "You can't get on just now.");
            UIManager.Instance.Open(eUI_TYPE.InGameInfo);
            Pass(1);
            Press(key);
            Step();
            // The key has closed the box, and Escape hasn't also reached the HUD, where it would
            // have opened the other one.
            Assert.Equal((false, false), (UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox), UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox_Patch)));
        }
    }

    [Fact]
    public void ALongPullAtTheTriggerUnfoldsTheOtherDraughts()
    {
        // The controller reports its buttons as a bit mask, so each command is turned into its
        // bit.
        const uint TRIGGER = 1 << (int)Command.Potion, LEAVE = 1 << (int)Command.ThirdSkill;
        HUDItemEquip others = m_ui.m_bottomInfo.m_ItemSet.m_listHudItemEquip[1];
        // A pull of 0.2 seconds is too short and one of 0.6 unfolds the list. The other button
        // then folds it up again, even with a short press.
        foreach ((uint button, float seconds, bool open) in ((uint, float, bool)[])[(TRIGGER, 0.2f, false), (TRIGGER, 0.6f, true), (LEAVE, 0.1f, false)])
        {
            // The button is held and then released for the same time. The list is checked after
            // the release, so it has to stay open without the trigger.
            foreach (uint held in (uint[])[button, 0])
            {
                App.System<DeviceInput>().Controller(0, "Pad", [0, 0, 0, 0], held);
                Pass(seconds);
            }
            Assert.Equal(open, others.Node.Active);
        }
    }

    /// <summary>
    /// Left and right keys share one caption, and digits are shown as figures.
    /// </summary>
    [Theory]
    [InlineData("One", "1")]
    [InlineData("LeftShift", "Shift")]
    [InlineData("RightControl", "Ctrl")]
    [InlineData("Space", "Space")]
    public void KeysAreNamedAsTheyArePrinted(string key, string caption) => Assert.Equal(caption, KeyPrompt.Caption(key));

    [Fact]
    public void WhatBeginsIsCountedDownAndThenLetsThePlayerGo()
    {
        int ended = 0;
        // The callback counts its calls, so the last assertion notices both a missing and a
        // repeated one.
        CountdownUI count = UIManager.Instance!.Open<CountdownUI, CountdownUI.CountdownParam>(eUI_TYPE.Countdown,
            new(CountdownUI.eContents.Etc, SelfClose: false, UseBlock: true, () => ended++))!;
        MessageSender.Instance.CountdownCount(9, withStart: false);
        Pass(0.5f);
        // About 8.5 seconds are left, so the label rounds up.
        Assert.Equal("9", count.m_lblCountDiown.Text);
        // Three seconds that were calculated from milliseconds.
        MessageSender.Instance.CountdownCount(MathF.BitIncrement(3), withStart: false);
        Pass(0.5f);
        // The value is the next float above 3. Rounding it up as it stands would begin the count
        // at 4.
        Assert.Equal("3", count.m_lblCountDiown.Text);
        // Each new count replaces the running one. Only this one asks for the start sign at its
        // end.
        MessageSender.Instance.CountdownCount(2, withStart: true);
        Pass(1.5f);
        Assert.Equal(("1", true, true), (count.m_lblCountDiown.Text, count.m_objCountDown.Active, count.m_objBlock.Active));
        Pass(1);
        // At 2.5 seconds the count of 2 is over. The start sign stands and the block is already
        // lifted, so the player can move before the callback comes.
        Assert.Equal((true, false, false, 0), (count.m_objStart.Active, count.m_objCountDown.Active, count.m_objBlock.Active, ended));
        Pass(2.5f);
        Assert.Equal((1, false), (ended, UIManager.Instance!.IsOpenUI(eUI_TYPE.Countdown)));
    }
}
