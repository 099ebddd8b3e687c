using System.Globalization;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_lobby;

namespace Ardo.Account;

/// <summary>A row for one of the account's characters, with the time when it was last played.</summary>
public sealed class LoginSelectCharItem : Row<LobbyCharacterInfo>
{
    const int NOT_PLAYED = 57781;

    public Label m_lbCharName = null!, m_lbCharLevel = null!, m_lbLastLogin = null!;
    public Sprite m_spClass = null!;
    public Node m_objReturn = null!, m_objJumping = null!;

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    /// <summary>Returns when the character was last played, or null if never. Characters without a time are at the end of the list.</summary>
    public static DateTime? LastPlayed(LobbyCharacterInfo info) =>
        DateTime.TryParse(info.Logout_date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime time)
            ? time : null;

    protected override void Show(LobbyCharacterInfo data)
    {
        (m_lbCharName.Text, m_lbCharLevel.Text) = (Label.Escape(data.Name), $"Lv.{data.Level}");
        m_spClass.SpriteName = GameDataFunc.GetClassIconNameInLobby(data.JobType);
        m_lbLastLogin.Text = string.IsNullOrWhiteSpace(data.Logout_date) ? LocalizeText.Translation(NOT_PLAYED)
            : LastPlayed(data) is { } last ? UiFormat.DateAndHour(UiFormat.Local(last.Ticks)) : Label.Escape(data.Logout_date);
        m_objReturn.Active = MyAccount.LobbyCharData.CheckReturnCharacter(data.Db_id);
        m_objJumping.Active = MyAccount.IsJumpingCharacter(data.Db_id);
    }
}
