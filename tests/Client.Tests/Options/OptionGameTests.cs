/*
 * Drives the gameplay page through its controls and compares the outcome with the SystemOption
 * that DataManager holds, reached here as Kept. Open shows the options window and returns the
 * page, and Close removes the window, which is when the choices are written. Other tests leave the
 * page by different ways, such as RemoveAll or the end of the loop, and expect the same saving.
 * The rest check the options file, the invitations of each account and the defaults for values out
 * of range.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>The gameplay page of the options saves what the player has chosen, and nothing else.</summary>
public class OptionGameTests : GameHost
{
    public OptionGameTests()
        : base(patched: true)
    {
    }

    static SystemOption Kept => DataManager.Instance.Access<SystemOption>();

    [Fact]
    public void OptionsComeBackFromAFileOfTheirOwn()
    {
        OptionHelper.Load(); // without a file nothing happens
        Kept.SetShowMovie(false);
        Kept.SetVolume(OptionDevice.eSOUND_TYPE.eBgm, 0.25f);
        OptionHelper.Save();
        // Both settings are changed after the save, so the values below can only come from the
        // file.
        Kept.SetShowMovie(true);
        Kept.SetVolume(OptionDevice.eSOUND_TYPE.eBgm, 1);
        OptionHelper.Load();
        Assert.Equal((false, 0.25f), (Kept.IsShowMovie, Kept.GetAudioVolume(OptionDevice.eSOUND_TYPE.eBgm)));

        // A value of another type counts as the default, and an unknown field is skipped.
        File.WriteAllText(OptionHelper.GetPath(), """{"4":{"tf":1},"99":{"str":"new"}}""");
        OptionHelper.Load();
        Assert.Equal((false, 1), (Kept.IsShowMovie, Kept.GetAudioVolume(OptionDevice.eSOUND_TYPE.eBgm)));
    }

    [Fact]
    public void WhatIsChosenCountsWhenThePageIsLeft()
    {
        Step();
        Open();
        Close(); // the first visit saves the angle that the page has shown
        Assert.Equal(20, Kept.GameOptionState.TargetAngleValue);
        GameOption before = Kept.GameOptionState;
        OptionGame page = Open();
        Assert.False(page.CheckChangeOption());
        page.m_btnTargetAngle.Clicked.Invoke();
        UIManager.Instance!.UIBackMenu(); // closes only the explanation, not the options
        Assert.Equal((false, true), (page.m_guidePopup.m_objSelf.Active, UIManager.Instance.IsOpenUI(eUI_TYPE.OptionMain)));
        Close();
        Assert.Equal(before, Kept.GameOptionState);

        page = Open();
        page.m_AutoUseHp.SetAutoHpPerCent(30);
        page.m_optionSleepMode.Value = true;
        page.m_optionSleepModeTime.Check(2);
        page.m_optionLocalQuest.Value = false;
        page.m_optionTargetAngle.Check(3);
        page.m_optionVirtulPad.Value = true;
        page.m_listVibration[1].Value = false;
        // The controls alone leave the kept options untouched until the page closes.
        Assert.Equal(before, Kept.GameOptionState);
        Close();
        // The toggles give an index, not the value itself: index 2 of the sleep times is 600 and
        // index 3 of the target angles is 120. The switch for local quests works the other way
        // round, so false is kept as AutoLocalQuest = true.
        GameOption after = before with
        {
            RecoveryHpPerCent = 30, SleepMode = true, SleepModeTime = 600, AutoLocalQuest = true, TargetAngleValue = 120, StaticVirtualPad = true,
            TimeSpaceVibration = false,
        };
        Assert.Equal(after, Kept.GameOptionState);

        page = Open();
        // Reading back must reverse the same conversions, or an untouched page would report a
        // change.
        Assert.Equal(("30%", true, 2, false),
            (page.m_AutoUseHp.m_lbPerCent.Text, page.m_optionSleepMode.Value, page.m_optionSleepModeTime.SelectedIndex, page.m_optionLocalQuest.Value));
        Assert.False(page.CheckChangeOption());
    }

    [Fact]
    public void WhoIsTakenElsewhereWithTheOptionsOpenHasChosen()
    {
        Step();
        Open().m_optionSleepModeTime.Check(1);
        // The window goes without a call to Close, yet index 1 must still be kept as 300.
        UIManager.Instance!.RemoveAll(bComplete: false);
        Assert.Equal(300, Kept.SleepModeTime);
    }

    [Fact]
    public void WhoClosesTheGameBeforeTheOptionsHasChosen()
    {
        Step();
        OptionGame page = Open();
        page.m_optionSleepModeTime.Check(1);
        page.m_listInvitation[0].Check(0);
        new Node("Main").Add<Main>();
        // The loop ends while the page is still open. Sleep index 1 is stored as 300 and
        // invitation index 0 as 1.
        Loop.End();
        Assert.Equal((300, 1), (Preferences.GetInt("AutoSleepModeTime"), Preferences.GetInt("PartyInvitation")));
    }

    /// <summary>Two players use this client, one after the other. Each account keeps its own setting for invitations.</summary>
    [Fact]
    public void EachAccountSaysByWhomItWantsToBeAsked()
    {
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        Preferences.Set("PartyInvitation", 2); // saved by an older version, in which all accounts shared one setting
        List<(bool, int)> seen = [];
        // Account 7 asks first and takes over the old shared setting, whose stored 2 is read as 1.
        // Account 8 then finds nothing of its own and gets the default 2, until it chooses None,
        // which is 0. The last two rounds show that neither account has changed the other's value.
        foreach ((int who, bool chooses) in new[] { (7, false), (8, false), (8, true), (7, false), (8, false) })
        {
            account.p_UserGuid = who;
            if (chooses) Kept.SetInvitationOption(Kept.InvitationOptionState with { PartyInvitation = ardo_msg_define.Invitation_e.None });
            seen.Add((Kept.HasInvitationOption, Kept.PartyInvitation));
        }
        Assert.Equal([(true, 1), (false, 2), (true, 0), (true, 1), (true, 0)], seen);
        // Account 8 is still the current one, so its choice of 0 must come back from the stored
        // settings.
        Kept.Initialize();
        Assert.Equal(0, Kept.PartyInvitation);
    }

    /// <summary>Invalid values in a settings file that was edited by hand are replaced by the defaults.</summary>
    [Theory]
    [InlineData(int.MinValue)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void WhatNobodyCanChooseCountsAsNotChosen(int value)
    {
        foreach (string key in (string[])["AutoUseHpPercent", "PartyInvitation", "eShowShadow", "ePlayerLimitCount2", "eSoundValue_eBgm"])
            Preferences.Set(key, value);
        // Gives int.MinValue, -1 and 0 for the three cases, so the stored frame rate is never
        // positive.
        Preferences.Set(SystemOption.FRAMES_KEY, Math.Min(value, 0));
        Kept.Initialize();
        Assert.Equal((40, 50, 2, OPTION_STATE.eAllOn, 10, 50),
            (Clock.FrameRate, Kept.RecoveryHpPerCent, Kept.PartyInvitation, Kept.UseShadow, Kept.GraphicOptionState.SelectPlayerLimitCount,
                Kept.SoundOptionState.BgmVolume));
    }

    OptionGame Open()
    {
        UIManager.Instance!.Open(eUI_TYPE.OptionMain);
        Step();
        // Single throws unless the window lists exactly one OptionGame.
        return UIManager.Instance.Get<SystemOptionUI>(eUI_TYPE.OptionMain)!.m_listOption.OfType<OptionGame>().Single();
    }

    void Close()
    {
        UIManager.Instance!.Close(eUI_TYPE.OptionMain, bImmediate: true, bDestroy: true);
        Step();
    }
}
