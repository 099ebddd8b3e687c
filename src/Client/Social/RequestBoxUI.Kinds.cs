/*
 * Describes each kind of invitation as a record. The sealed records pass their own eRequestType to
 * ParamBase along with the sender, the seconds to answer and the callbacks for both answers, and
 * some add details such as the dungeon's name.
 */
namespace Ardo.Social;

// What players invite each other to.
public sealed partial class RequestBoxUI
{
    public enum eRequestType
    {
        /// <summary>
        /// _BEGIN is 0 and _END is 5, so the real kinds lie strictly between them; a new one
        /// belongs before _END.
        /// </summary>
        _BEGIN,
        PartyInvite,
        PartyDungeon,
        PartyTimeSpace,
        GuildInvite,
        _END,
    }

    /// <param name="nSenderUnitMetaId">Says of which class he is.</param>
    /// <param name="fTime">Seconds to answer.</param>
    public abstract record ParamBase(
        eRequestType eType, string strSenderNickname, int nSenderLevel, int nSenderUnitMetaId, float fTime, Action? onAcceptCallback, Action? onRejectCallback);

    public sealed record PartyInvite(string Sender, int Level, int Unit, float Time, Action? OnAccept, Action? OnReject)
        : ParamBase(eRequestType.PartyInvite, Sender, Level, Unit, Time, OnAccept, OnReject);

    public sealed record PartyDungeon(string Sender, int Level, int Unit, float Time, Action? OnAccept, Action? OnReject, string strDungeonName)
        : ParamBase(eRequestType.PartyDungeon, Sender, Level, Unit, Time, OnAccept, OnReject);

    public sealed record PartyTimeSpace(string Sender, int Level, int Unit, float Time, Action? OnAccept, Action? OnReject)
        : ParamBase(eRequestType.PartyTimeSpace, Sender, Level, Unit, Time, OnAccept, OnReject);

    /// <summary>
    /// The sender is left empty, with level and unit id 0, so the guild's name and emblem have to
    /// identify the invitation.
    /// </summary>
    public sealed record GuildInvite(float Time, Action? OnAccept, Action? OnReject, string strGuildName, int nGuildEmblem)
        : ParamBase(eRequestType.GuildInvite, "", 0, 0, Time, OnAccept, OnReject);
}
