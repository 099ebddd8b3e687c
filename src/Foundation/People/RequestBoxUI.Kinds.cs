namespace Ardo.People;

// What players invite each other to.
public sealed partial class RequestBoxUI
{
    public enum eRequestType
    {
        _BEGIN,
        PartyInvite,
        PartyDungeon,
        PartyTimeSpace,
        GuildInvite,
        GuildTruce,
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

    public abstract record GuildParam(
        eRequestType Type, string Sender, float Time, Action? OnAccept, Action? OnReject, string strGuildName, int nGuildEmblem)
        : ParamBase(Type, Sender, 0, 0, Time, OnAccept, OnReject);

    public sealed record GuildInvite(float Time, Action? OnAccept, Action? OnReject, string Guild, int Emblem, string Sender)
        : GuildParam(eRequestType.GuildInvite, Sender, Time, OnAccept, OnReject, Guild, Emblem);

    /// <summary>At a beacon another guild would like to fight at the player's side.</summary>
    public sealed record GuildTruce(float Time, Action? OnAccept, Action? OnReject, string Guild, int Emblem)
        : GuildParam(eRequestType.GuildTruce, "", Time, OnAccept, OnReject, Guild, Emblem);
}
