/*
 * Lists named samples for the specialization window and its popups, with progress and deployed
 * characters made up on the spot. Show writes the points, the enhancement state and the path
 * levels, then opens the window on a page. ShowHelpers deploys characters through Hire before it
 * calls Show and selects a place afterwards, and ShowChoice puts a list of friends and the social
 * popup on top of that. Hire and Show use the same SpecializationManager, a component that is
 * added to the stage node if it isn't there yet. Samples that alter one path or slot do so after
 * these calls, which would otherwise overwrite it.
 */
using Ardo.Data;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Wire;
using ardo_define;
using ardo_msg_define;
using ardo_msg_social;

namespace Ardo.Gallery;

/// <summary>The specialization window: its level, the points for stats, and the deployed characters.</summary>
static class SpecializationSamples
{
    /// <summary>
    /// The places chosen below rely on what Hire sets up: 1 is taken, 4 is given an empty
    /// deployment, and 3 and 7 aren't touched.
    /// </summary>
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Specialization", (ui, stage) => Show(ui, stage, DisplayUIType_e.Specialization_Enhance)),
        ("Specialization.Begin", (ui, stage) => Show(ui, stage, DisplayUIType_e.Specialization_Enhance, begun: false)),
        ("Specialization.Paths", (ui, stage) => Show(ui, stage, DisplayUIType_e.Specialization_Allocate)),
        ("Specialization.Light", (ui, stage) =>
        {
            Show(ui, stage, DisplayUIType_e.Specialization_Enhance);
            ui.Open<SpecializationResultPopup, SpecializationResultPopup.Param>(eUI_TYPE.SpecializationResultPopup,
                new(SpecializationUI.eTAB.Enhance, -1, null));
        }),
        ("Specialization.Path", (ui, stage) =>
        {
            Show(ui, stage, DisplayUIType_e.Specialization_Allocate);
            // The popup is given the first path that the window offers, so there must be at least
            // one.
            ui.Open<SpecializationResultPopup, SpecializationResultPopup.Param>(eUI_TYPE.SpecializationResultPopup,
                new(SpecializationUI.eTAB.Allocate, 2, SpecializationUI.GetPaths().First()));
        }),
        ("Specialization.End", (ui, stage) =>
        {
            Show(ui, stage, DisplayUIType_e.Specialization_Allocate);
            // Show has set this path to level 4 and the page is already drawn, so after raising it
            // to 11 the page has to be set again to show the new level.
            stage.Get<SpecializationManager>()!.GetAllocate(101)!.UpdateLevel(11);
            ((SpecializationUI)ui.GetUI(eUI_TYPE.Specialization)!).m_allocateLayer.SetPage();
        }),
        ("Helpers", (ui, stage) => ShowHelpers(ui, stage, place: 1)),
        ("Helpers.Open", (ui, stage) =>
        {
            // Place 4 has nobody in it, so the refresh with the Open step shows the place itself
            // and no character.
            ShowHelpers(ui, stage, place: 4);
            ((SpecializationUI)ui.GetUI(eUI_TYPE.Specialization)!).m_deployLayer.OnRefreshSlot(4, SpecialDeployStepTypes.Open);
        }),
        ("Helpers.Free", (ui, stage) => ShowHelpers(ui, stage, place: 4)),
        ("Helpers.Ready", (ui, stage) => ShowHelpers(ui, stage, place: 3)),
        ("Helpers.Dark", (ui, stage) => ShowHelpers(ui, stage, place: 7)),
        ("Helpers.Ask", (ui, stage) => ShowChoice(ui, stage, SpecializationSocialPopup.eTab.Friend)),
        ("Helpers.Guild", (ui, stage) => ShowChoice(ui, stage, SpecializationSocialPopup.eTab.Guild)),
        ("Helpers.Company", (ui, stage) =>
        {
            ShowHelpers(ui, stage, place: 1);
            ui.Open<SpecializationLevelPopup, UIEmptyParam>(eUI_TYPE.SpecializationLevPopup, default);
        }),
        ("Helpers.Word", (ui, stage) =>
        {
            ShowHelpers(ui, stage, place: 1);
            ui.Open<SpecializationHistoryPopup, SpecializationHistoryPopup.Param>(eUI_TYPE.SpecializationHistoryPopup, new(isShowOnce: true));
        }),
        ("Helpers.Screen", (ui, stage) =>
        {
            // Contents are opened only up to level 14 here, and the characters are deployed before
            // the screen opens. The specialization window isn't involved.
            ContentsOpenManager.Instance.OpenContentsFromLevel(14);
            Hire(stage);
            ui.Open(eUI_TYPE.InGameInfo);
        }),
        ("Deployments.Places", (ui, stage) =>
        {
            Show(ui, stage, DisplayUIType_e.Specialization_Enhance);
            ui.Open<SpecializationEnhancePopup, UIEmptyParam>(eUI_TYPE.SpecializationEnhancePopup, default);
        }),
    ];

    static void Hire(Node stage)
    {
        SpecializationManager manager = stage.GetOrAddComponent<SpecializationManager>();
        // Both deployment points are set before the slots are filled.
        manager.SetDeployPoint(52, 71);
        // The last number covers the three cases of a level variation: raised by 1, unchanged, and
        // lowered by 1. The slot number doubles as the character id, which ShowHelpers and
        // ShowChoice depend on.
        foreach ((int slot, int unit, int level, int change) in (ReadOnlySpan<(int, int, int, int)>)[(1, 10102, 4, 1), (2, 11201, 10, 0), (5, 10201, 3, -1)])
            manager.EquipSlot(slot, new() { Pc_db_id = slot, Unit_meta_id = unit, Deploy_level = level, Level_variation = (short)change },
                sendMessage: false, isInit: true);
        // A deployment with only default values leaves slot 4 without a character, unlike the
        // slots that are never set.
        manager.EquipSlot(4, new(), sendMessage: false, isInit: true);
    }

    /// <summary>
    /// Places count from 1 but the list of slots from 0, so place 4 presses index 3. Hire comes
    /// before Show, so the window opens with its slots already filled.
    /// </summary>
    static void ShowHelpers(UIManager ui, Node stage, int place)
    {
        Hire(stage);
        Show(ui, stage, DisplayUIType_e.Specialization_Slot);
        ((SpecializationUI)ui.GetUI(eUI_TYPE.Specialization)!).m_deployLayer.m_slotItems[place - 1].m_btnSelect.Clicked.Invoke();
        // Id 1 belongs to the character in slot 1, so this supplies the name and level for that
        // one, whichever place is selected.
        MessageSender.Instance.SpecialDeploySimpleInfoRefresh(new() { Pc_db_id = 1, Level = 23, Name = "Marigold" });
    }

    static void ShowChoice(UIManager ui, Node stage, SpecializationSocialPopup.eTab tab)
    {
        // The login dates below come from the same clock, so the server time is set to it.
        // Otherwise the time since a login would be off by the difference between the two.
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        (string, int, short, double)[] friends = [("Marigold", 10102, 23, 0), ("Nils", 11201, 17, 0), ("Odo of the Ford", 10101, 30, 3), ("Pia", 11102, 8, 50),
            ("Quentin", 10201, 21, 300)];
        // Zero hours means online; other values put the last login that far back, so 300 is twelve
        // and a half days ago. The ids run from 1 to 5, and 1, 2 and 5 have the same units as the
        // characters that Hire puts into those slots. The list must be set before the popup opens.
        DataManager.Instance.Access<Friend>().SetFriendList(social_relationship._friend,
            [.. friends.Select(((string Name, int Unit, short Level, double Hours) friend, int i) => new social_info
        {
            Pc_db_id = i + 1, Name = friend.Name, Unit_meta_id = friend.Unit, Level = friend.Level,
            Status = friend.Hours == 0 ? social_status.online : social_status.offline,
            Last_login_date = Clock.UtcNow.AddHours(-friend.Hours).Ticks,
        })]);
        ShowHelpers(ui, stage, place: 1);
        ui.Open<SpecializationSocialPopup, SpecializationSocialPopup.Param>(eUI_TYPE.SpecializationSocialPopup, new(1, tab));
    }

    /// <summary>
    /// With begun set to false the player has no points, enhancement level 1 and no path levels,
    /// which is the state before any progress.
    /// </summary>
    static void Show(UIManager ui, Node stage, DisplayUIType_e page, bool begun = true)
    {
        SpecializationManager manager = stage.GetOrAddComponent<SpecializationManager>();
        ((Dictionary<SyncVar, int>)DataManager.Instance.Player!)[SyncVar.PC_SPECIALIZATION_POINT] = begun ? 7 : 0;
        // The reset date is in Unix seconds, 9,000 ahead of now, so two and a half hours remain.
        // It is 0 if nothing has begun.
        manager.SetSpecializationEnhanceInfo(new()
        {
            Specialization_enhance_level = begun ? 9 : 1, Specialization_enhance_material_meta_id = begun ? 1 : 2,
            Specialization_enhance_material_reset_date = begun ? new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds() + 9_000 : 0,
        });
        // The allocations must exist before GetAllocate can return one, and this call comes first
        // even where no level follows.
        manager.InitAllocate();
        if (begun)
            foreach ((int path, int level) in (ReadOnlySpan<(int, int)>)[(101, 4), (102, 3), (201, 6), (301, 2)]) manager.GetAllocate(path)!.UpdateLevel(level);
        // The path page gets its character here whichever page is opened, because its view is
        // filled by hand.
        ui.Open<SpecializationUI, SpecializationUI.Param>(eUI_TYPE.Specialization,
            new(page))!.m_allocateLayer.m_playerView.Show(view => view.Set(GrowthSamples.Somebody()));
    }
}
