/*
 * Opens the windows of titles, character pages and growth guides on data made up here. ShowTitles
 * stores titles and achievement progress before it opens the title window, and ShowPage calls View
 * to store a whole character before it opens a page. View decides whether that character counts as
 * the player's own by changing the account's character id. Everything is written to shared data,
 * so each sample sets up what it needs before opening its window.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Progression;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_define;
using character_meta;
using item_meta;

namespace Ardo.Gallery;

/// <summary>The windows of titles, the character's stats and growth guides.</summary>
static class GrowthSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Title", (ui, _) => ShowTitles(ui, 0)),
        ("Title.Values", (ui, _) =>
        {
            ShowTitles(ui, 0);
            ((TitleUI)ui.GetUI(eUI_TYPE.TitleMain)!).m_MyInfoLayer.m_detailInfo.Open([1, 10, 21, 31]);
        }),
        ("Title.Deeds", (ui, _) => ShowTitles(ui, 1)),
        ("Title.Crafts", (ui, _) => ShowTitles(ui, 2)),
        ("Title.Rooms", (ui, _) => ShowTitles(ui, 4)),
        ("Title.ForATime", (ui, _) => ShowTitles(ui, 5)),
        ("Character", (ui, _) => ShowPage(ui, eUI_TYPE.ShowInforMation, mine: false)),
        ("Character.Growth", (ui, _) =>
        {
            ShowPage(ui, eUI_TYPE.ShowInforMation, mine: false);
            ((CharacterInfoUI)ui.GetUI(eUI_TYPE.ShowInforMation)!).m_tgGroup.ForceCheck(2);
        }),
        ("CharacterMy", (ui, _) => ShowPage(ui, eUI_TYPE.ShowMyInforMation, mine: true)),
        ("CharacterMy.Values", (ui, _) =>
        {
            // The items are handed out before the page opens, so that the detail view opened last
            // can count them in.
            SocketItemSamples.Own();
            ShowPage(ui, eUI_TYPE.ShowMyInforMation, mine: true);
            ((CharacterInfoUI_My)ui.GetUI(eUI_TYPE.ShowMyInforMation)!).OnClickDetailView();
        }),
        ("CharacterMy.Ranks", (ui, _) =>
        {
            ShowPage(ui, eUI_TYPE.ShowMyInforMation, mine: true);
            ((CharacterInfoUI_My)ui.GetUI(eUI_TYPE.ShowMyInforMation)!).OnClickRankView();
        }),
        ("GrowthPopup", (ui, _) => ui.Open<CharacterGrowthPopupUI, CharacterGrowthPopupUI.CharacterGrowthParam>(eUI_TYPE.GrowthPopup, new(50000001))),
        ("OpenContentsPreview", (ui, _) => ui.Open<OpenContentsPreviewUI, UIEmptyParam>(eUI_TYPE.OpenContentsPreview, default)),
        ("GuidePopup", (ui, _) => ui.Open<GuidePopupUI, UIEmptyParam>(eUI_TYPE.GuidePopup, default)),
        ("GuideGrowUp", (ui, _) =>
        {
            // The guide is about the player's own character, so View stores that one first. The
            // message follows once the window is open to receive it.
            View(mine: true);
            ui.Open<GuideGrowUpUI, UIEmptyParam>(eUI_TYPE.GuideGrowUp, default);
            MessageSender.Instance.GuideGetGrowUpInfo();
        }),
        ("GuideLevelUp", (ui, _) =>
        {
            // The quest is put in place first, under the same id that the window is given as its
            // parameter.
            QuestSamples.Play(1017);
            ui.Open<GuideLevelUpUI, GuideLevelUpParam>(eUI_TYPE.GuideLevelUp, new(1017));
        }),
        ("TitleAcheivement", (ui, _) => ui.Open<TitleAcheivementPopup, TitleAcheivementPopup.TitleAcheivementParam>(eUI_TYPE.TitleAcheivement, new(4, null))),
    ];

    static void ShowTitles(UIManager ui, int tab)
    {
        // The dates of titles are in seconds since 1970, whereas the server time below is in
        // ticks.
        long now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        Title titles = DataManager.Instance.Access<Title>();
        // The id decides the type: 31 is a title with a deadline, 21 a crafted one and the rest
        // are normal. All were gained 25 hours ago, and 31 expires in a little over four and a
        // half days. The active and worn titles, 10, 31 and 4, must be among these.
        titles.SetAcquiredTitles(new()
        {
            Title_list = [.. new[] { 1, 2, 4, 10, 21, 31 }.Select(id => new title_info
            {
                Title_meta_id = id, Title_type = id > 30 ? TitleType_e.Deadline : id > 20 ? TitleType_e.Manufacture : TitleType_e.Normal,
                Get_date = now - 90_000, Expire_date = id > 30 ? now + 400_000 : 0,
            })],
            Activate_normal = 10, Activate_deadline = 31, Title_reward_step = 0,
        });
        titles.SetEquipTitle(4);
        Quest quests = DataManager.Instance.Access<Quest>();
        quests.SetReward(1603, QuestType_e.Achievement, bSuccess: true, null, null, bShowResult: false, 0, bShowDialog: false);
        titles.SetAcheivementTitle([3]);
        // Each achievement is out of 100, so the counts read as percentages: 7, 31, 88 and 41.
        foreach ((int quest, int count) in (ReadOnlySpan<(int, int)>)[(1605, 7), (1606, 31), (1614, 88), (1622, 41)])
            Quests.QuestManager.Instance.GetQuestHandler.SetQuestInfo(new()
            {
                QuestId = quest, Type = QuestType_e.Achievement, Objectives = [new() { Count = count, Max_count = 100, Type2 = QuestCategory_e.Hunt }],
            }, bWaitLevelUp: false);
        // The next line fetches the window at once, so the opening must have run by the time
        // Unawaited returns.
        NetworkManager.Instance!.Unawaited(() => ui.Open<TitleUI, UIEmptyParam>(eUI_TYPE.TitleMain, default));
        TitleUI window = (TitleUI)ui.GetUI(eUI_TYPE.TitleMain)!;
        window.m_Tab.ForceCheck(tab);
        window.m_MyInfoLayer.m_playerView.Show(view => view.Set(Somebody()));
    }

    /// <summary>Opens a page about a character of level 24: the player's own one if `mine` is set, otherwise another player's.</summary>
    static void ShowPage(UIManager ui, eUI_TYPE page, bool mine)
    {
        // The character is stored before the window opens, since the page reads it from the shared
        // data.
        View(mine);
        ui.Open<IWindow, UIEmptyParam>(page, default);
        // Only the player's own page has its model set here. GetLook must return a value, which
        // rests on the character that View has stored.
        if (ui.GetUI(page) is CharacterInfoUI_My own) own.m_PlayerView.Show(view => view.Set(CharacterInfoUI.GetLook()!.Value));
    }

    /// <summary>
    /// Stores a character with its values, gear, scores and ranks. It always has the id 77; the
    /// account's character id becomes 77 for the player's own page and 1 for another player's, so
    /// the comparison of the two tells them apart.
    /// </summary>
    static void View(bool mine)
    {
        const long Id = 77;
        DataManager.Instance.Access<Data.Account>().SetCharacterDbID(mine ? Id : 1);
        IPlayerUnit player = DataManager.Instance.Player!;
        // Starts from the player's present values and keeps those that are not zero. Distinct is
        // needed because names of an enum can share a number, and ToDictionary throws on a
        // repeated key. The id, power and experience are then overwritten, with the power of 1,934
        // repeated in the ranks below.
        Dictionary<SyncVar, int> values = Enum.GetValues<SyncVar>().Where(variable => (int)variable < 200).Distinct()
            .Select(variable => (variable, player[variable]))
            .Where(known => known.Item2 != 0).ToDictionary(known => known.variable, known => known.Item2);
        (values[SyncVar.UNIT_META_ID], values[SyncVar.PC_DB_ID2], values[SyncVar.PC_COMBAT_POWER], values[SyncVar.PC_EXP2]) = (player.UnitMetaData.Meta_id,
            (int)Id, 1_934, 850_000);
        (byte[] mask, byte[] bits) = SyncVars.Encode(values);
        // Picks one normal item for each equipment type, out of those the player's job can wear
        // with a level limit from 13 to 24.
        item_data[] gear = [.. MetaTable.Instance.All<item_data>()
            .Where(row => row.Item_type == ItemType_e.EquipNormal && InventoryManager.IsMatchJob(row) && row.Use_limit_level is > 12 and <= 24)
            .DistinctBy(row => row.Equip_type)];
        // Maps the first slot of each type to the item in it. The meta id doubles as the database
        // id, as it does in the item list below, so the two must stay the same for the slots to
        // find their items.
        Dictionary<int, long> worn = gear.ToDictionary(row => InventoryManager.GetListTargetSlotIndex(row.Equip_type)[0], row => (long)row.Meta_id);
        DataManager.Instance.Access<CharacterInfo>().Set(
            new()
            {
                Name = mine ? "Isa" : "Toran", Title = mine ? 10 : 4, Profile_introduce = "Asks first. Mostly.", Sync_var_size = SyncVars.Size,
                Sync_var_mask = mask, Sync_var_values = bits,
                Items = [.. gear.Select(row => new ItemInfo { Item_db_id = row.Meta_id, Item_meta_id = row.Meta_id, Item_count = 1, Item_grade = row.Grade })],
                Equipinfo2 = new() { Item_db_ids = worn },
                Default_equip_items = MetaTable.Instance.GetCharacterDefaultEquipItems(player.UnitMetaData.Unit_ex_meta_id),
            },
            nCostumeCount: 6, new() { Skill = 58, Equip = 430, Reinforce = 31, Potential = 12, SkillPlate = 2, Links = 44 });
        DataManager.Instance.Access<CharacterInfo>().SetRank(new()
        {
            Rank_points = new() { ["power:JOB:ALL"] = new() { Rank = 4, Point_64 = 1_934 }, ["level:JOB:ALL"] = new() { Rank = 12, Point_64 = 24 } },
            Season_info = new() { Season = 14 },
        });
        ContentsOpenManager.Instance.OnAllContentsOpen();
    }

    /// <summary>Returns the look of a default character for the model views of windows.</summary>
    internal static PlayerView.Param Somebody()
    {
        // The look comes from the player's current unit, whose row must exist in the character
        // table.
        character_data row = MetaTable.Instance.Get<character_data>(DataManager.Instance.Player!.UnitMetaData.Unit_ex_meta_id)!;
        UnitData.CostumeEquipInfo look = UnitData.CostumeEquipInfo.GetDefaultEquipItems(
            row.Meta_id, [], MetaTable.Instance.GetCharacterDefaultEquipItems(row.Meta_id), DisableHead: false, bMyCharacter: false);
        return PlayerView.Param.Of(row.Meta_id, row.HairColor, row.EyeColor, row.SkinColor, [], look, "", bViewChair: false, bLayerSet: true,
            bUseSystemCostume: false);
    }
}
