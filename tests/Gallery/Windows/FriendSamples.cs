/*
 * Fills the windows of friends, chat, invitations and pictures with invented people and messages,
 * so that each state can be opened by name. Show opens the friend window and then hands it a list
 * built from s_people, while Say refills the chat log and opens the chat window on the matching
 * tab. The chat samples call Say first, because it clears the log, and then add their own messages
 * or switch tabs. Data goes into the shared DataManager and managers, so it outlives the sample
 * that wrote it.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.People;
using Ardo.Social;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_social;
using character_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Gallery;

/// <summary>The windows of friends, private messages and invitations.</summary>
static class FriendSamples
{
    /// <summary>
    /// Minutes is the time since the last login, and 0 means online. The order matters: samples
    /// take people from the front or by index, and Info gives the second one a guild.
    /// </summary>
    static readonly (string Name, int Level, int Minutes)[] s_people =
    [
        ("Pippa", 2, 0), ("Linnet", 8, 0), ("Barnaby", 3, 4), ("Saffron", 30, 130), ("Ottilie", 20, 0), ("Bodkin", 27, 4000), ("Rowan", 15, 59),
        ("Merle", 18, 1500), ("Wilmot", 22, 90),
    ];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Friends", (ui, _) => Show(ui, FriendUI.eFRIEND_TYPE.GameFriend, s_people.Length)),
        ("Friends.None", (ui, _) => Show(ui, FriendUI.eFRIEND_TYPE.GameFriend, 0)),
        ("Friends.Master", (ui, _) =>
        {
            // The guild names the player's own character as its master, and it is set before the
            // window opens. Its id 7 and name are the ones that Info gives to the second friend,
            // Linnet, so she appears as a member of the same guild.
            GuildManager.Instance.GuildInfo = new()
            {
                Db_id = 7, Name = "Lantern Keepers",
                Members = [new() { Player_db_id = DataManager.Instance.Access<Data.Account>().CharacterDbID, Grade = GuildMemberGrade_e.Master }],
            };
            Show(ui, FriendUI.eFRIEND_TYPE.GameFriend, s_people.Length);
        }),
        ("Friends.Meet", (ui, _) => Show(ui, FriendUI.eFRIEND_TYPE.RecommendFriend, 5)),
        ("Friends.Asked", (ui, _) => Show(ui, FriendUI.eFRIEND_TYPE.AckFriend, 2)),
        ("Chat", (ui, _) => Say(ui, whisper: false)),
        ("Chat.Coloured", (ui, _) =>
        {
            Say(ui, whisper: false);
            // The same coloured message is added once from another person and once from the
            // player, to show both sides of the talk. It has to follow Say, which would clear it.
            foreach (string author in (string[])["Linnet", DataManager.Instance.Player!.UnitName])
                DataManager.Instance.Access<Chat>().Add(new sn_chatting
                {
                    ChattingType = ChattingType_e.Normal, Author = author, Contents = "Whoever has a ticket glows in the dark.", Color = "#FFE3B0",
                    Color_box = "#7A5224", Send_time = Clock.UtcNow.Ticks,
                });
            // The window was already opened by Say, so it is refreshed after the two late
            // messages.
            ui.Refresh(eUI_TYPE.ChatUI);
        }),
        ("Chat.Realm", (ui, _) =>
        {
            Say(ui, whisper: false);
            DataManager.Instance.Access<Chat>().Add(new sn_chatting
            {
                ChattingType = ChattingType_e.GM, Author = "The realm", Contents = "The realm rests at eight for ten minutes.", Send_time = Clock.UtcNow.Ticks,
            });
            ui.Get<ChatUI>(eUI_TYPE.ChatUI)!.m_Categories.ForceCheck((int)ChatUI.eCATEGORY.Gm);
        }),
        ("Chat.Pictures", (ui, _) =>
        {
            Say(ui, whisper: false);
            ui.Get<ChatUI>(eUI_TYPE.ChatUI)!.m_emojiContainer.Toggle();
        }),
        ("Chat.Calls", (ui, _) =>
        {
            Say(ui, whisper: false);
            // Takes up to three zones whose dungeon step admits more than three players. The loop
            // below runs over the zones found, so a table with fewer of them just gives fewer
            // calls. The call at index 0 comes from Pippa with 1 member, the next from Linnet with
            // 2.
            zone_data[] cellars = [.. MetaTable.Instance.All<zone_data>()
                .Where(zone => MetaTable.Instance.Get<dungeon_step_data>(zone.Step_meta_id) is { Max_player_count: > 3 }).Take(3)];
            for (int i = 0; i < cellars.Length; i++)
                DataManager.Instance.Access<Chat>().Add(new sn_chatting
                {
                    ChattingType = ChattingType_e.Recruit, Author = s_people[i].Name, Dungeon_meta_id = cellars[i].Meta_id, Matching_member = i + 1,
                    Pc_level = (short)s_people[i].Level,
                    Character_meta_id = Kinds[i].Meta_id, Send_time = Clock.UtcNow.Ticks,
                });
            UIToggleGroup lists = ui.Get<ChatUI>(eUI_TYPE.ChatUI)!.m_Categories;
            lists.GetToggle((int)ChatUI.eCATEGORY.Recruit)!.DisabledReason = "";
            lists.ForceCheck((int)ChatUI.eCATEGORY.Recruit);
        }),
        ("Chat.Alone", (ui, _) =>
        {
            Say(ui, whisper: false);
            ChatUI chat = ui.Get<ChatUI>(eUI_TYPE.ChatUI)!;
            chat.m_Categories.GetToggle((int)ChatUI.eCATEGORY.Party)!.DisabledReason = "";
            // The draft is stored under the party type before the party tab is selected, so it is
            // already there when the tab opens.
            DataManager.Instance.Access<ChatDrafts>()[new(ChattingType_e.Party)] = "The key is under the mat.";
            chat.m_Categories.ForceCheck((int)ChatUI.eCATEGORY.Party);
            MessageSender.Instance.PartyGameBoardCount();
        }),
        ("InGameInfo.Notice", (ui, _) =>
        {
            ui.Open(eUI_TYPE.InGameInfo);
            MessageSender.Instance.CommunityGMNotice("The realm rests at eight for ten minutes. Whoever is out at sea comes home by himself.");
        }),
        ("InGameInfo.Chat", (ui, _) =>
        {
            ui.Open(eUI_TYPE.InGameInfo);
            // Five people say the same two sentences, and just the one at index 3, Saffron, has a
            // colour of her own.
            for (int i = 0; i < 5; i++)
                DataManager.Instance.Access<Chat>().Add(new sn_chatting
                {
                    ChattingType = ChattingType_e.Normal, Author = s_people[i].Name, Color = i == 3 ? "#FFB74F" : "",
                    Contents = "Has anybody seen the ladle? It was here at noon, and so was the soup.",
                });
        }),
        ("InGameInfo.Gestures", (ui, _) =>
        {
            ui.Open(eUI_TYPE.InGameInfo);
            // The chat view sits inside the bottom part of the HUD, so the HUD must be open before
            // it can be looked up. The gestures are then shown in place of the lines by switching
            // the two objects directly.
            ChatMainHudUI chat = ((UIBase2D)ui.GetUI(eUI_TYPE.InGameInfo)!).Node.GetBelow<InGameInfoBottom>()!.m_ChatNotice.Get<ChatMainHudUI>()!;
            (chat.m_objGesture.Active, chat.m_objLines.Active) = (true, false);
        }),
        ("Chat.Whispers", (ui, _) =>
        {
            Say(ui, whisper: true);
            ui.Get<ChatUI>(eUI_TYPE.ChatUI)!.m_Categories.ForceCheck((int)ChatUI.eCATEGORY.Whisper);
        }),
        ("Chat.Whisper", (ui, _) =>
        {
            Say(ui, whisper: true);
            ChatUI chat = ui.Get<ChatUI>(eUI_TYPE.ChatUI)!;
            // The companion has to be Pippa, as the whispers written by Say are all between her
            // and the player.
            chat.SelectWhisperCompanion("Pippa", 0, 2, "");
            chat.m_emojiContainer.Toggle();
        }),
        ("Chat.Add", (ui, _) =>
        {
            ui.Open<ChatAddWhisperUI, UIEmptyParam>(eUI_TYPE.ChatAddWhisper, default);
            // Index 1, Linnet, differs from the other two: she is offline and has a guild id of 1
            // instead of 0. The power grows by 1234 a person, so the third has 3702. The results
            // are stored before the message below announces them.
            DataManager.Instance.Access<Search>().SetData(3, [.. s_people.Take(3).Select((who, i) => new SearchCharacterInfo
            {
                Pc_db_id = i + 1, Pc_name = who.Name, Pc_level = (short)who.Level, Pc_meta_id = Kinds[i].Meta_id, Pc_cp = 1234 * (i + 1), Is_online = i != 1,
                Guild_db_id = i % 2, Guild_name = "Sunday Soup Club", Guild_emblem = 4,
            })]);
            MessageSender.Instance.CommunitySearchCharacter();
        }),
        ("Request.Party", (_, _) => RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyInvite("Linnet", 8, Kinds[3].Unit_meta_id, 10, null, null))),
        ("Picture.Taken", (ui, _) =>
        {
            ui.Open(eUI_TYPE.Picture);
            ui.Get<PictureUI>(eUI_TYPE.Picture)!.m_PhotoMenu.Node.Active = true;
        }),
        ("Request.Second", (_, _) =>
        {
            // The message box goes up first, so that the invitation arrives while another box is
            // already on the screen.
            Assets.PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(1), () => { }, () => { });
            RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildInvite(30, null, null, "Lantern Keepers", 1, "Linnet"));
        }),
        ("Request.Guild", (_, _) => RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildInvite(30, null, null, "Lantern Keepers", 1, "Linnet"))),
    ];

    /// <summary>
    /// The list is built anew on each access. Several samples index it directly, up to 3, so at
    /// least four kinds must be open; Info wraps its index round instead.
    /// </summary>
    static List<character_data> Kinds => [.. MetaTable.Instance.All<character_data>().Where(kind => kind.Open)];

    static void Show(UIManager ui, FriendUI.eFRIEND_TYPE type, int count)
    {
        // The tab is chosen before the list arrives, and the list carries the type that belongs to
        // the same tab. A count of 0 sends an empty list.
        ui.Open<FriendUI, UIEmptyParam>(eUI_TYPE.FriendMain, default)!.ShowTab(type);
        CommunityManager.Instance.AckFriendList([.. s_people.Take(count).Select(Info)], Friend.GetType((int)type));
    }

    /// <summary>
    /// Derives a friend from a person and the index in the list. Barnaby, at index 2 with level 3
    /// and 4 minutes, gets id 3, power 411 and the offline status, with a last login 4 minutes and
    /// one tick ago. The extra tick keeps the login before the server's present time even for
    /// people who are online.
    /// </summary>
    static social_info Info((string Name, int Level, int Minutes) who, int i) => new()
    {
        Pc_db_id = i + 1, Name = who.Name, Level = (short)who.Level, Cp = who.Level * 137, Unit_meta_id = Kinds[i % Kinds.Count].Unit_meta_id,
        Status = who.Minutes == 0 ? social_status.online : social_status.offline,
        Last_login_date = TimeManager.ServerTicks - (who.Minutes * TimeSpan.TicksPerMinute) - 1,
        Guild_db_id = i == 1 ? 7 : 0, Guild_name = i == 1 ? "Lantern Keepers" : "", Guild_emblem = 1,
    };

    /// <summary>
    /// Replaces the chat log with a talk between Pippa and the player, then opens the chat window.
    /// The type of the messages and the tab chosen at the end both follow from `whisper`, so that
    /// the tab shows what was written.
    /// </summary>
    static void Say(UIManager ui, bool whisper)
    {
        string me = DataManager.Instance.Player!.UnitName;
        Chat chat = DataManager.Instance.Access<Chat>();
        chat.Clear();
        ChattingType_e type = whisper ? ChattingType_e.Whisper : ChattingType_e.Normal;
        (string Author, string Words)[] lines =
        [
            ("Pippa", "I hit the target today. Not mine, but it was a target."), (me, "Whose was it?"),
            ("Pippa", "Perrin's. He says that I walk like a drum. I said thank you, and then he had to laugh as well."),
            (me, Emoticons.Write(202)), ("Pippa", "If you find an arrow by the ford, it has my initials and no excuse."),
            ("Pippa", "Whoever wants to see it: https://example.org/butts?ring=9"), (me, "I'll bring it with me. There's soup tonight, and two spoons 🍲❤️"),
            ("Pippa", "There's always soup tonight."),
        ];
        // The target is the other speaker in each line. The times run from nine minutes ago for
        // the first line to two minutes ago for the eighth, which leaves messages added later by a
        // sample at the end.
        for (int i = 0; i < lines.Length; i++)
            chat.Add(new sn_chatting
            {
                ChattingType = type, Author = lines[i].Author, Target = lines[i].Author == me ? "Pippa" : me, Contents = lines[i].Words, Pc_level = 2,
                Character_meta_id = Kinds[3].Meta_id, Send_time = Clock.UtcNow.AddMinutes(i - 9).Ticks, Unit_instant_id = 9,
            });
        ui.Open<ChatUI, UIEmptyParam>(eUI_TYPE.ChatUI, default)!.m_Categories.ForceCheck((int)(whisper ? ChatUI.eCATEGORY.Whisper : ChatUI.eCATEGORY.Normal));
    }
}
