/*
 * Lists gallery samples for the login windows and the two prologue windows. The character list is
 * the only one that needs prepared data: its delegate fills the account with servers and counts
 * before it opens the window, then passes in three characters built by Character.
 */
using Ardo.Account;
using Ardo.Data;
using Ardo.Quests;
using ardo_define;
using ardo_msg_lobby;

namespace Ardo.Gallery;

/// <summary>The characters of an account on the title screen, and the pictures of the opening story.</summary>
static class LoginSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("LoginWithChar", (ui, _) =>
        {
            Data.Account account = DataManager.Instance.Access<Data.Account>();
            account.LastConnection.strId = "anna";
            // The access list and the server list below are matched by ServerSeq: 1 is Lanternhill
            // with three characters, 2 is Greywater with one. A server added to one list needs the
            // same number in the other.
            account.SetAccessInfo([new("Lanternhill", "", 0) { ServerSeq = 1 }, new("Greywater", "", 0) { ServerSeq = 2 }], []);
            account.UpdateServerList(true, [new() { ServerSeq = 1, PcCount = 3 }, new() { ServerSeq = 2, PcCount = 1 }]);
            ui.Open<LoginWithCharacterUI, UIEmptyParam>(eUI_TYPE.LoginWithChar, default)?.UpdateCharList(
            [
                Character(1, "Brenna", 24, JobType_e.Warrior, "2027-01-03 18:20:00"), Character(2, "Corin", 9, JobType_e.Archer, "2027-01-05 09:02:00"),
                Character(3, "Sister of Corin", 1, JobType_e.Sorceress, ""),
            ]);
        }),
        ("LoginSelect", (ui, _) => ui.Open(eUI_TYPE.LoginSelect)),
        ("LoginPlatform", (ui, _) =>
        {
            // Stored under the enum member's name, GUEST, before the window opens, so the value is
            // there for it to read.
            Preferences.Set($"{ardo_msg_auth.platform_type_e.GUEST}", 1);
            ui.Open<LoginOrlendaUI, LoginOrlendaUI.LgoinParam>(eUI_TYPE.LoginPlatform, new(LoginOrlendaUI.eLoginPHASE.CHANGE));
        }),
        ("PrologueTitle", (ui, _) => ui.Open<PrologueTitle, UIEmptyParam>(eUI_TYPE.PrologueTitle, default)),
        ("PrologueTitle.End", (ui, _) => ui.Open<PrologueTitle_End, UIEmptyParam>(eUI_TYPE.PrologueTitle_End, default)),
    ];

    static LobbyCharacterInfo Character(long id, string name, short level, JobType_e job, string played) =>
        new() { Db_id = id, Name = name, Level = level, JobType = job, Logout_date = played };
}
