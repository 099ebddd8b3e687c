/*
 * Models each kind of invitation as a record that callers build and pass to OpenRequestWindow.
 * Each sealed record fixes its own eRequestType and hands the common data to ParamBase.
 * RequestBoxUI compares eType to recognise or withdraw the open invitation, but chooses title and
 * message by the record's class. A new kind therefore needs an enum value and a case in
 * SetTypeData, or it gets the texts of a guild invitation.
 */
namespace Ardo.People;

// The types of invitations between players.
public sealed partial class RequestBoxUI
{
    public enum eRequestType
    {
        /// <summary>
        /// Stands for no open invitation in PendingRequest, so no record may use it.
        /// </summary>
        _BEGIN,
        PartyInvite,
        PartyDungeon,
        PartyTimeSpace,
        GuildInvite,
        GuildTerritoryAlly,
        _END,
    }

    /// <param name="nSenderUnitMetaId">The sender's unit, for the class icon.</param>
    /// <param name="fTime">Seconds until the invitation counts as rejected.</param>
    public abstract record ParamBase(
        eRequestType eType, string strSenderNickname, int nSenderLevel, int nSenderUnitMetaId, float fTime, Action? onAcceptCallback, Action? onRejectCallback);

    public sealed record PartyInvite(string Sender, int Level, int Unit, float Time, Action? OnAccept, Action? OnReject)
        : ParamBase(eRequestType.PartyInvite, Sender, Level, Unit, Time, OnAccept, OnReject);

    public sealed record PartyDungeon(string Sender, int Level, int Unit, float Time, Action? OnAccept, Action? OnReject, string strDungeonName)
        : ParamBase(eRequestType.PartyDungeon, Sender, Level, Unit, Time, OnAccept, OnReject);

    public sealed record PartyTimeSpace(string Sender, int Level, int Unit, float Time, Action? OnAccept, Action? OnReject)
        : ParamBase(eRequestType.PartyTimeSpace, Sender, Level, Unit, Time, OnAccept, OnReject);

    /// <summary>
    /// Level and unit are passed as 0 because the window hides the sender's line and class icon for
    /// guild invitations and shows the guild's name and emblem instead.
    /// </summary>
    public abstract record GuildParam(
        eRequestType Type, string Sender, float Time, Action? OnAccept, Action? OnReject, string strGuildName, int nGuildEmblem)
        : ParamBase(Type, Sender, 0, 0, Time, OnAccept, OnReject);

    public sealed record GuildInvite(float Time, Action? OnAccept, Action? OnReject, string Guild, int Emblem, string Sender)
        : GuildParam(eRequestType.GuildInvite, Sender, Time, OnAccept, OnReject, Guild, Emblem);

    /// <summary>In a territory war, another guild asks the player's guild to become its ally.</summary>
    public sealed record GuildTerritoryAlly(float Time, Action? OnAccept, Action? OnReject, string Guild, int Emblem)
        : GuildParam(eRequestType.GuildTerritoryAlly, "", Time, OnAccept, OnReject, Guild, Emblem);
}
