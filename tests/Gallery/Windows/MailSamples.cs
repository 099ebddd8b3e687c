/*
 * Lists gallery samples for the mail box and the notice pop-up. Most go through Show, which opens
 * the mail box and then replaces the contents of one box in MailBoxManager; the pop-up sample
 * fills the manager first, because its parameter is read back from there. Letters and Notices
 * build the contents with Mail, which wraps each text in the JSON form made by Tagged.
 */
using ardo_define;
using ardo_msg_mail;
using Ardo.Social;

namespace Ardo.Gallery;

/// <summary>The mail box in its states.</summary>
static class MailSamples
{
    const string STORY =
        "You left these at the ferry. The ferryman dried the feathers over his stove, so they smell of soup now.\n\nHe says: pay him a visit before the "
        + "water rises. The lantern at the landing has been out since autumn, and he sees no fish in the dark.";

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("MailBox", (ui, _) => Show(ui, mail_box_type_e.mail, Letters())),
        ("MailBox.Empty", (ui, _) => Show(ui, mail_box_type_e.mail, [])),
        ("MailBox.Present", (ui, _) =>
        {
            const string Text = "For the code of the soup. Which of your characters takes it?";
            Show(ui, mail_box_type_e.mail, [Mail(1, mail_type_e.account, "The realm", Text, 0, [(SampleGame.Potion, 5), (SampleGame.Parcel, 1)], 400)]);
            // Presses the button as a player would. Inactive nodes are searched too, and First
            // throws if no button's node is named "take".
            ui.Node.GetAll<Button>(below: true, inactive: true).First(button => button.Node.Name == "take").Clicked.Invoke();
        }),
        ("MailBox.Notices", (ui, _) => Show(ui, mail_box_type_e.notice, Notices())),
        ("MailNotice", (ui, _) =>
        {
            // The notices must be in the manager before the window opens, since the parameter
            // below fetches the one at index 0.
            MailBoxManager.Instance.ClearMailData(mail_box_type_e.notice);
            MailBoxManager.Instance.SetMailInfo(Notices(), mail_box_type_e.notice);
            ui.Open<NoticeMailPopUpUI, NoticeMailPopUpUI.NoticeMailPopupParam>(
                eUI_TYPE.MailNoticePopUp, new(MailBoxManager.Instance.MailBoxDataInfo.GetIndexMailData(0, mail_box_type_e.notice)));
        }),
    ];

    /// <summary>
    /// Clears the box before filling it, so mails from an earlier sample don't mix in. An empty
    /// list therefore shows an empty box.
    /// </summary>
    static void Show(UIManager ui, mail_box_type_e box, List<mail_info> mails)
    {
        ui.Open<MailBoxUI, UIEmptyParam>(eUI_TYPE.MailBoxBoard, default);
        MailBoxManager.Instance.ClearMailData(box);
        MailBoxManager.Instance.SetMailInfo(mails, box);
    }

    /// <summary>
    /// Expiry is given in minutes, so 26 * 60 is 26 hours. The range yields ids 4 to 11, which with
    /// the three above makes eleven mails; id 4 expires after 6000 minutes and holds four items.
    /// </summary>
    static List<mail_info> Letters() =>
    [
        Mail(1, mail_type_e.system, "Oren, ferryman", STORY, 26 * 60, [(SampleGame.Potion, 24), (SampleGame.Tonic, 3), (30000034, 12)], 1200),
        Mail(2, mail_type_e.account, "The realm", "Thank you for coming back. One of your characters may have this.", 0, [(SampleGame.Parcel, 1)], 0),
        Mail(3, mail_type_e.system, "Maribel", "No flowers today. Come by all the same.", 59, [], 0),
        .. Enumerable.Range(4, 8).Select(i => Mail(i, mail_type_e.system, "Your bag was full", "This found no room.", i * 1500, [(30000034, i)], 0)),
    ];

    static List<mail_info> Notices() =>
    [
        Mail(1, mail_type_e.notice, "The lantern feast begins", "For a week all roads are lit.\nWhoever passes a beacon by night finds something at its foot.",
            9000, [(SampleGame.Tonic, 1)], 500),
        Mail(2, mail_type_e.notice, "The realm rests on Tuesday", "From six to seven in the morning nobody can play.", 9000, [], 0, read: true),
    ];

    /// <summary>
    /// The extra half minute keeps the remaining time from dropping below the given minutes at
    /// once: 59 stays at 59 for thirty seconds, and 0 still leaves thirty seconds. Subtracting the
    /// id gives mails made at the same clock reading distinct send dates, lower ids being newer.
    /// Zero gold means no reward entry at all.
    /// </summary>
    static mail_info Mail(int id, mail_type_e type, string title, string text, int minutes, (int Item, int Count)[] items, int gold, bool read = false) => new()
    {
        Mail_id = id,
        Mail_type_code = type,
        Sender_name = Tagged(title),
        Content = Tagged(text),
        Items = [.. items.Select(item => new ItemInfo { Item_db_id = item.Item, Item_meta_id = item.Item, Item_count = item.Count })],
        Reward_infos = gold == 0 ? [] : [new() { Reward_type = RewardType_e.gold, Value = gold }],
        Send_date = Clock.UtcNow.Ticks - id,
        Expire_date = Clock.UtcNow.AddMinutes(minutes + 0.5).Ticks,
        Read_flag = read,
    };

    /// <summary>
    /// With two dollar signs only double braces insert a value, so the single ones are JSON.
    /// Serialize adds the quotes and escapes line breaks: Hi becomes [{"Lang":"42","Msg":"Hi"}].
    /// </summary>
    static string Tagged(string text) => $$"""[{"Lang":"42","Msg":{{System.Text.Json.JsonSerializer.Serialize(text)}}}]""";
}
