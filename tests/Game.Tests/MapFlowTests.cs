using Ardo.Account;
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Options;
using Ardo.Realm.Accounts;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo;

/// <summary>A player walks by a tap on the map, changes the channel and logs out.</summary>
public sealed class MapFlowTests : FighterPlayer
{
    /// <summary>Pixels from the middle of the map to the tapped place.</summary>
    const int WAY = 80;

    static Vector3 Here => UnitManager.Instance!.PC!.p_Transform.Position;

    /// <summary>The map shows the character on its way, so it stays open during the walk.</summary>
    [Fact]
    public void A_tap_on_the_map_leads_there_and_another_channel_to_other_people()
    {
        Character fighter = Begin();
        Press("the map", () => InGameInfoUI.Current!.Node.GetBelow<InGameInfoMinimap>()?.m_cbWorldMap);
        Await("the map", () => Shown<WorldMapUI>(eUI_TYPE.WorldMap)?.m_pArea.m_btnMap is { } map && IsInReach(map));
        Button land = Shown<WorldMapUI>(eUI_TYPE.WorldMap)!.m_pArea.m_btnMap;
        // The whole map is visible, so a drag moves nothing. It must not count as a tap, either.
        Drag(land, new(0, WAY));
        Assert.False(AutoPlayManager.Instance.IsAuto);
        Vector3 left = Here;
        Tap(Place(land) + new Vector2(0, WAY));
        Await("she is there", () => Vector3.Distance(Here, left) > 5 && !AutoPlayManager.Instance.IsAuto);
        Assert.True(Ui.IsOpenUI(eUI_TYPE.WorldMap));
        Leave(eUI_TYPE.WorldMap);

        Press("the channels", () => Ui.Node.GetAll<Button>(below: true).Find(button => button.Node is { Name: "m_btnChannel", ActiveInTree: true }));
        Press("the second", () => Shown<ChannelChangeUI>(eUI_TYPE.ChannelChangePopup)?.m_ChannelList.Rows.LastOrDefault()?.Node.Get<Button>());
        Await("the other channel", () => Realm.Game!.PlayerOf(fighter)?.Avatar?.Zone.Channel == 2 && IsPlaying());

        PressMenu("the options", DisplayUIType_e.Option);
        SystemOptionUI Options() => Shown<SystemOptionUI>(eUI_TYPE.OptionMain)!;
        Press("the account", () => Options().m_tgMain.GetToggle(Options().m_listOption.FindIndex(page => page is OptionAccount)));
        OptionAccount account = Options().m_listOption.OfType<OptionAccount>().Single();
        Press("a copy of the code", () => account.m_btnCopy);
        Assert.Equal(account.m_lbCode.Text, Device.Clipboard);
        Press("the logout", () => account.m_btnLogout);
        AnswerYes();
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        Assert.Equal(0, Realm.Game!.Logins.Online);
    }
}
