using ardo_define;
using ardo_msg_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Progression;
using Ardo.World;
using character_meta;

namespace Ardo.Gallery;

/// <summary>Growing up: titles, the character's own window, guides.</summary>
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
        ("Title.ForATime", (ui, _) => ShowTitles(ui, 5)),
        ("TitleAcheivement", (ui, _) => ui.Open<TitleAcheivementPopup, TitleAcheivementPopup.TitleAcheivementParam>(eUI_TYPE.TitleAcheivement, new(4, null))),
    ];

    static void ShowTitles(UIManager ui, int tab)
    {
        long now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        Title titles = DataManager.Instance.Access<Title>();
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
        foreach ((int quest, int count) in (ReadOnlySpan<(int, int)>)[(1605, 7), (1606, 31), (1614, 88), (1622, 41)])
            Quests.QuestManager.Instance.GetQuestHandler.SetQuestInfo(new() { QuestId = quest, Type = QuestType_e.Achievement, Objectives = [new() { Count = count, Max_count = 100, Type2 = QuestCategory_e.Hunt }] }, bWaitLevelUp: false);
        NetworkManager.Instance!.Unawaited(() => ui.Open<TitleUI, UIEmptyParam>(eUI_TYPE.TitleMain, default));
        TitleUI window = (TitleUI)ui.GetUI(eUI_TYPE.TitleMain)!;
        window.m_Tab.ForceCheck(tab);
        window.m_MyInfoLayer.m_playerView.Show(view => view.Set(Somebody()));
    }

    /// <summary>Somebody for the stages of windows.</summary>
    static PlayerView.Param Somebody()
    {
        character_data row = MetaTable.Instance.Get<character_data>(DataManager.Instance.Player!.UnitMetaData.Unit_ex_meta_id)!;
        UnitData.CostumeEquipInfo look = UnitData.CostumeEquipInfo.GetDefaultEquipItems(
            row.Meta_id, [], MetaTable.Instance.GetCharacterDefaultEquipItems(row.Meta_id), DisableHead: false, bMyCharacter: false);
        return PlayerView.Param.Of(row.Meta_id, row.HairColor, row.EyeColor, row.SkinColor, [], look, "", bViewChair: false, bLayerSet: true, bUseSystemCostume: false);
    }
}
