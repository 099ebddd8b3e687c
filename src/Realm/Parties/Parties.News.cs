using Ardo.Realm.Bots;
using Ardo.Realm.Matching;
using Ardo.Wire;
using ardo_msg_buff;
using ardo_msg_party;
using buff_meta;

namespace Ardo.Realm.Social;

// Sends the state of parties to their members, and lists open parties and nearby players.
public sealed partial class Parties
{
    const int MostListed = 30;

    static readonly TimeSpan s_glance = TimeSpan.FromSeconds(1);

    /// <summary>Temporary teams that last as long as a run, by character ID.</summary>
    readonly RollbackDictionary<long, Party> m_teams = [];

    /// <summary>Shows all allies in a run as one party, regardless of their real parties.</summary>
    void ShowAlliesAsParty(Avatar avatar)
    {
        Character[] side = [.. avatar.Zone.Avatars.Where(other => !avatar.IsEnemy(other)).OrderBy(other => other.Player.IsBot)
            .Select(other => other.Character)];
        Party team = side.Select(who => m_teams.GetValueOrDefault(who.Id)).FirstOrDefault(known => known?.Run == avatar.Zone.Run)
            ?? new(++m_lastId) { Run = avatar.Zone.Run };
        Seat(team, side);
        Tell(team);
    }

    /// <summary>Removes a character who has left a run from its temporary team. The character's client shows the real party again.</summary>
    void LeaveSide(Party team, Character character)
    {
        Seat(team, team.Members.Where(member => member != character).ToArray());
        if (Of(character) is null)
            TellAlone(character, 0);
        Tell(team);
    }

    void Seat(Party team, IEnumerable<Character> people)
    {
        IReadOnlyList<PartyMember> before = team.Places,
            now = [.. people.Select((who, i) => new PartyMember(who, i == 0 ? party_member_grade_e.Master : party_member_grade_e.Normal))];
        Take(before, now);
        server.OnUndo(() => Take(now, before));

        void Take(IReadOnlyList<PartyMember> old, IReadOnlyList<PartyMember> next)
        {
            foreach (PartyMember place in old.Where(place => m_teams.GetValueOrDefault(place.Who.Id) == team))
                m_teams.Remove(place.Who.Id);
            foreach (PartyMember place in next)
                m_teams[place.Who.Id] = team;
            team.Places = next;
        }
    }

    /// <summary>Returns the party that the character's client shows at present.</summary>
    internal Party? ShownTo(Character character) => m_teams.GetValueOrDefault(character.Id) ?? Of(character);

    /// <summary>
    /// Returns who receives the character's party chat: the allies in a run, and the members of the character's own party, even if they are opponents. Null if
    /// the character has no party and no allies.
    /// </summary>
    internal IEnumerable<Character>? Listeners(Character character)
    {
        IEnumerable<Character> all = (ShownTo(character)?.Members ?? []).Union(Of(character)?.Members ?? []);
        return Of(character) is null && all.All(other => other == character) ? null : all;
    }

    void RegisterNews(RequestHandlers handlers)
    {
        handlers.On<cq_party_list>(List);
        handlers.On<cq_zone_player_list>(ListNear);
        server.Scheduler.Every(s_glance, SendChanges);
    }

    internal void Tell(Party party)
    {
        sn_party_update? update = null;
        foreach (PartyMember place in party.Places.Where(place => place.IsJoined && ShownTo(place.Who) == party))
        {
            if (server.PlayerOf(place.Who) is { } player)
                player.Send(update ??= new() { Info = Info(party) });
        }
    }

    party_info Info(Party party) => new() { Party_instance_id = party.Id, Members = [.. party.Places.Select(Info)], Party_quest_meta_id = PartyQuestOf(party) };

    /// <summary>Returns the ID of the party's shared quest, which is an active quest of the leader; 0 for none.</summary>
    int PartyQuestOf(Party party) => party.Leader is null ? 0
        : server.Get<Quests.QuestTracker>().LogOf(party.Leader).Running
            .Find(record => !record.Failed && server.Data.Find<quest_meta.quest_data>(record.Id)?.Party_play == true)?.Id ?? 0;

    /// <summary>If the character leads a party, tells the members that the shared quest has changed.</summary>
    internal void TellPartyQuest(Character character)
    {
        if (IsLeader(character))
            Tell(Of(character)!);
    }

    /// <summary>
    /// Tells the character's client that the character has no party any more, and why. During a run the client still shows the temporary team. A player who is
    /// disconnected is told after reconnecting, since the client still shows the old party then.
    /// </summary>
    void TellAlone(Character character, party_remove_member_reason reason)
    {
        if (server.PlayerOf(character) is { } player)
        {
            player.Send(new sn_party_update
            {
                Info = m_teams.TryGetValue(character.Id, out Party? team) ? Info(team) : new() { Members = [] }, Reason = reason,
            });
        }
        else if (reason is party_remove_member_reason.remove or party_remove_member_reason.disband)
            character.Transient<Absence>().LostParty = reason;
    }

    /// <summary>Returns the avatar of a player's character or of a bot; null while the character is in no zone.</summary>
    public Avatar? AvatarOf(Character character) => server.PlayerOf(character)?.Avatar ?? server.Get<BotSpawner>().Of(character)?.Avatar;

    party_member_info Info(PartyMember place)
    {
        (Character who, Avatar? avatar) = (place.Who, AvatarOf(place.Who));
        party_member_info info = new()
        {
            Pc_db_id = who.Id, Name = who.Name, Unit_meta_id = server.Get<CharacterDirectory>().UnitOf(who), Grade = place.Grade,
            // Without an avatar, bots and members of a run's team count as offline.
            Online = IsHere(who) && (avatar is not null || !(m_teams.ContainsKey(who.Id) || BotCharacters.IsBot(who))),
            Instant_id = avatar?.Id ?? 0, Zone_meta_id = avatar?.Zone.Row.Meta_id ?? (BotCharacters.IsBot(who) ? 0 : who.ZoneId),
            Zone_channel_id = avatar?.Zone.Channel ?? 0, Level = who.Level, Matching = server.Get<Matchmaking>().IsWaiting(who),
            Position = new() { X = who.X, Y = who.Y, Z = who.Z }, Buff_infos = [], Hp = who.Hp, Max_hp = avatar?.MaxHp ?? Stats.MaxHp(who, server.Data),
            Role = (sbyte)Skills.SkillState.RoleOf(who, server.Data),
        };
        if (avatar is not null)
            Look(avatar, info);
        who.Transient<Told>().Last = info;
        return info;
    }

    void Look(Avatar avatar, party_member_info info)
    {
        (info.Hp, info.Position) = (avatar.Hp, new() { X = avatar.Position.X, Y = avatar.Position.Y, Z = avatar.Position.Z });
        info.Spirit_status = (sbyte)avatar.Variables.GetValueOrDefault(SyncVar.PC_FIGHTING_SPIRIT_STATUS);
        info.Buff_infos = [.. avatar.Buffs.Where(buff => buff.Row.Notify_scope == NotifyScope_e.Broadcast && buff.Level.Duration_time > 0)
            .Select(buff => buff.Info(server.Now)), .. server.Get<PersistentBuffs>().SeenBuffsOf(avatar)];
    }

    /// <summary>
    /// Once a second, sends the changes of each party member whose avatar isn't visible to everybody in the party. All others get them, because those who see
    /// the avatar may lose sight of it before the next change. A new level is always sent, since invitations contain the sender's level.
    /// </summary>
    void SendChanges()
    {
        foreach (Party party in m_parties.Values.Concat(m_teams.Values.Distinct()))
        {
            foreach (Character member in party.Members.Where(member => ShownTo(member) == party))
            {
                if (AvatarOf(member) is { IsReady: true } avatar
                    && (member.Level != member.Transient<Told>().Last?.Level || party.Members.Any(other => IsBlind(other, avatar)))
                    && Changes(party.PlaceOf(member)!) is { } news)
                {
                    foreach (Character other in party.Members.Where(other => other != member))
                    {
                        if (server.PlayerOf(other) is { Avatar.IsReady: true } player)
                            player.Send(news);
                    }
                }
            }
        }
    }

    bool IsBlind(Character other, Avatar avatar) =>
        other != avatar.Character && server.PlayerOf(other)?.Avatar is { IsReady: true } eyes && !eyes.VisibleUnits.Contains(avatar);

    /// <summary>Returns the values that have changed since the last message about a member; null if none have.</summary>
    sn_party_member_update? Changes(PartyMember place)
    {
        party_member_info? before = place.Who.Transient<Told>().Last;
        party_member_info now = Info(place);
        if (before is null)
            return null;
        sn_party_member_update news = new() { Pc_db_id = now.Pc_db_id };
        bool isNews = false;
        void Compare<T>(T old, T present, Action<T> say)
        {
            if (EqualityComparer<T>.Default.Equals(old, present))
                return;
            say(present);
            isNews = true;
        }
        Compare(before.Level, now.Level, value => news.Level = value);
        Compare(before.Hp, now.Hp, value => news.Hp = value);
        Compare(before.Max_hp, now.Max_hp, value => news.Max_hp = value);
        Compare(before.Matching, now.Matching, value => news.Matching = value);
        Compare((before.Position.X, before.Position.Z), (now.Position.X, now.Position.Z), _ => news.Position = now.Position);
        Compare(before.Role, now.Role, value => news.Role = value);
        Compare(before.Spirit_status, now.Spirit_status, value => news.Spirit_status = value);
        Compare(Names(before.Buff_infos), Names(now.Buff_infos), _ => news.Buff_infos = now.Buff_infos);
        return isNews ? news : null;
    }

    static string Names(IEnumerable<buff_info2> buffs) => string.Join(' ', buffs.Select(buff => $"{buff.Buff_meta_id}:{buff.Stack_count}"));

    /// <summary>Sends the parties that have a free place.</summary>
    void List(Player player, cq_party_list request)
    {
        Character character = player.Session!.Character!;
        server.Get<PartyBots>().OpenBotParties(character);
        Party[] open = [.. m_parties.Values.Where(party => !party.IsFull && party != Of(character) && !IsSentAway(party, character)
                && party.Leader is { } leader && IsHere(leader))
            .OrderBy(party => Math.Abs(party.Leader!.Level - character.Level))];
        player.Send(new sa_party_list
        {
            Total_count = open.Length,
            Party_list = [.. open.Skip(Math.Max(0, request.Start_index)).Take(Math.Clamp(request.Count, 0, MostListed)).Select(party => new party_info_minimal
            {
                Party_instance_id = party.Id, Party_quest_meta_id = PartyQuestOf(party),
                Members = [.. party.Places.Where(place => place.IsJoined).Select(Brief)],
            })],
        });
    }

    party_member_info_minimal Brief(PartyMember place) => new()
    {
        Pc_db_id = place.Who.Id, Name = place.Who.Name, Level = place.Who.Level, Unit_meta_id = server.Get<CharacterDirectory>().UnitOf(place.Who), 
        // The level of a bot adapts to the level of nearby players, so its combat power is calculated anew.
        Cp = BotCharacters.IsBot(place.Who) ? Stats.Power(place.Who, server.Data) : server.Get<CharacterDirectory>().PowerOf(place.Who),
        Grade = place.Grade, Online = IsHere(place.Who),
    };

    /// <summary>Sends the characters who can be invited: players in the same zone, and bots without a party.</summary>
    void ListNear(Player player, cq_zone_player_list request)
    {
        Character character = player.Session!.Character!;
        CharacterDirectory characterDirectory = server.Get<CharacterDirectory>();
        IEnumerable<Character> near = (player.Avatar?.Zone.Avatars ?? []).Where(avatar => avatar != player.Avatar && !avatar.Player.IsBot)
            .Select(avatar => avatar.Character)
            .Concat(server.Get<BotCharacters>().All.Where(neighbour => characterDirectory.IsOnline(neighbour) && Of(neighbour) is null)
                .OrderBy(neighbour => Math.Abs(neighbour.Level - character.Level)));
        player.Send(new sa_zone_player_list
        {
            Player_list = [.. near.Take(Math.Clamp(request.Max_count, 0, MostListed)).Select(characterDirectory.About).Select(other => new zone_player_info
            {
                Pc_db_id = other.Pc_db_id, Name = other.Name, Level = other.Level, Unit_meta_id = other.Unit_meta_id, Cp = other.Cp,
                Guild_db_id = other.Guild_db_id, Guild_name = other.Guild_name, Guild_emblem = other.Guild_emblem, Guild_level = other.Guild_level,
            })],
        });
    }

    /// <summary>The last data that the other members were sent about a character.</summary>
    sealed class Told
    {
        public party_member_info? Last { get; set; }
    }
}
