/*
 * Feeds badges and server messages into the badge manager and checks which lines the bell shows.
 * The `notice_data` rows tie a badge type to a line, and badges of single items count towards the
 * type above them. Changes reach the bell on the next `Step`, so whether a `Step` lies between two
 * changes is part of what is tested. The last test uses the same HUD to check that the menu is
 * locked while the player is transformed.
 */
using Ardo.Data;
using Ardo.World;
using ardo_define;
using ardo_msg_auction;
using ardo_msg_mail;
using Ardo.Badges;
using Ardo.Ui;
using Ardo.Wire;
using notice_meta;

namespace Ardo.Combat;

/// <summary>The notification bell on the screen, and the menu, which a transformed player can't open.</summary>
public class BadgeAlarmTests : PlayerHost
{
    readonly InGameInfoUI m_ui;
    readonly BadgeAlarmUI m_bell;

    public BadgeAlarmTests()
    {
        // The rows are added before the HUD opens. Each `Key` names a group of badges, while the
        // tests add single items such as `MailMessageItem`.
        MetaTable.Instance.With(
            new notice_data { Meta_id = 1, Key = (int)eBadgeType.MenuMail, Display_ui_type = DisplayUIType_e.Mail },
            new notice_data { Meta_id = 2, Key = (int)eBadgeType.SmithyConfirmTab, Display_ui_type = DisplayUIType_e.Making_complete });
        m_ui = (InGameInfoUI)UIManager.Instance!.Open(eUI_TYPE.InGameInfo)!;
        m_bell = m_ui.Node.GetBelow<BadgeAlarmUI>()!;
        Step();
    }

    /// <summary>
    /// Line objects without data are left out, since the list can contain items that show nothing.
    /// </summary>
    BadgeAlarmItem[] Lines => [.. m_bell.Node.GetAll<BadgeAlarmItem>(below: true).Where(line => line.Data is not null)];

    [Fact]
    public void ALineStaysAwayUntilThereIsSomethingNewAgain()
    {
        Assert.False(m_bell.m_ImgBadge.Active);
        BadgeManager.Instance.AddBadgeData(eBadgeType.MailMessageItem, 5);
        BadgeManager.Instance.AddBadgeData(eBadgeType.SmithyConfirmItem, 6);
        Step();
        Assert.True(m_bell.m_ImgBadge.Active);
        m_bell.ChangeState();
        Assert.Equal([1, 2], Lines.Select(line => line.Data.Meta_id));

        // No `Step` follows until the badge is back, so the bell never sees it missing and the
        // dismissed line stays away.
        m_bell.OnClickHide(Lines[0].Data);
        // The badge of the same mail is removed and added again.
        BadgeManager.Instance.RemoveBadge(eBadgeType.MailMessageItem, 5);
        BadgeManager.Instance.AddBadgeData(eBadgeType.MailMessageItem, 5);
        Step();
        Assert.Equal([2], Lines.Select(line => line.Data.Meta_id));

        // Locking the menu entry of the smithy also silences the tab below it, and with mail
        // dismissed nothing is left to show.
        BadgeManager.Instance.UpdateBadgeLock(eBadgeType.MenuSmithy, isLock: true);
        Step();
        Assert.Empty(Lines);
        Assert.False(m_bell.m_ImgBadge.Active);

        BadgeManager.Instance.AddBadgeData(eBadgeType.MailMessageItem, 7);
        Step();
        // Mail 7 is new, so the line returns and counts both mails, 5 and 7.
        Assert.Equal("2", Assert.Single(Lines).m_lbCount.Text);
        Assert.True(m_ui.Back() == default && !m_bell.m_AlarmListView.Active, "the key for going back closes the list first");
    }

    [Fact]
    public void ADismissedLineReturnsWhenTheSameBadgeWasGoneInBetween()
    {
        BadgeManager.Instance.AddBadgeData(eBadgeType.MailMessageItem, 1);
        BadgeAlarmManager.Instance.HideAlarm(eBadgeType.MenuMail);
        Step();
        Assert.False(m_bell.m_ImgBadge.Active);
        BadgeManager.Instance.RemoveBadge(eBadgeType.MailMessageItem, 1);
        // This `Step` lets the manager notice that the badge is gone. Adding the same number
        // afterwards then counts as news.
        Step();
        BadgeManager.Instance.AddBadgeData(eBadgeType.MailMessageItem, 1);
        Step();
        Assert.True(m_bell.m_ImgBadge.Active);
    }

    /// <summary>These messages don't say which mail is new or which offer was sold.</summary>
    [Fact]
    public void ADismissedLineReturnsWithTheNextMailOrSale()
    {
        MetaTable.Instance.With(new notice_data { Meta_id = 3, Key = (int)eBadgeType.MenuExchange, Display_ui_type = DisplayUIType_e.Exchange });
        foreach (Schema.Record news in (Schema.Record[])[new sn_notice_new_mail { Force_send_flag = true }, new sn_auction_sell { Item_meta_id = 5 }])
        {
            // The second round sends the same message after its line was dismissed, and the line
            // has to return. Hiding it at the end also leaves the list empty for the next kind of
            // message, as `Assert.Single` needs.
            for (int i = 0; i < 2; i++)
            {
                FakeServerMessages.Take(news);
                BadgeAlarmManager.Instance.HideAlarm((eBadgeType)Assert.Single(BadgeAlarmManager.Instance.Alarms).Key);
            }
        }
        // Something was added to an earlier mail.
        FakeServerMessages.Take(new sn_notice_new_mail());
        Assert.Empty(BadgeAlarmManager.Instance.Alarms);
    }

    [Fact]
    public void TransformedPlayerCannotOpenTheMenu()
    {
        InGameInfoContentComponent menu = m_ui.m_topInfo.m_Menu.Node.Get<InGameInfoContentComponent>()!;
        Assert.False(menu.m_pDisableButton.Active);
        // The menu is opened first, so the change of shape has to close it as well as lock its
        // button.
        m_ui.m_topInfo.m_Menu.OnChangeToggle();
        Turn(WARRIOR);
        Assert.True(menu.m_pDisableButton.Active);
        Pass(1);
        Assert.False(m_ui.m_topInfo.m_Menu.IsOpenedMenu());
        Turn(0);
        Assert.False(menu.m_pDisableButton.Active);
    }

    /// <summary>
    /// Changes only the displayed unit. A value of 0 gives the player the normal shape back.
    /// </summary>
    void Turn(int unit) => Pc.p_UnitData.ExcuteChangeStats(new Dictionary<SyncVar, int> { [SyncVar.UNIT_META_ID_DISPLAY] = unit });
}
