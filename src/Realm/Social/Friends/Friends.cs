using Ardo.Realm.Bots;
using Ardo.Realm.Progression;
using ardo_msg_define;
using ardo_msg_social;

namespace Ardo.Realm.Social;

/// <summary>Manages friendships and friend requests. The lists of both characters change in the same transaction.</summary>
public sealed class Friends(GameServer server) : IFeature
{
    CharacterDirectory People => server.Get<CharacterDirectory>();

    Deployments Helpers => server.Get<Deployments>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_social_list>(List);
        handlers.OnContact<cq_add_social>(Ask);
        handlers.On<cq_accept_social>(Accept);
        handlers.On<cq_remove_social>(Remove);
        server.Accounts.Removing += Leave;
    }

    public static bool AreFriends(Character one, long other) => one.Get<FriendList>().Friends.Contains(other);

    /// <summary>Returns all friends of a character, online or offline.</summary>
    public IReadOnlyList<Character> Of(Character character) => Find(character.Get<FriendList>().Friends);

    /// <summary>Makes two characters friends. Returns null on success, otherwise why it isn't possible.</summary>
    internal ResultCode_e? Join(Character one, Character other)
    {
        (FriendList mine, FriendList theirs) = (one.Get<FriendList>(), other.Get<FriendList>());
        if (IsFull(one))
            return ResultCode_e.SOCIAL_FRIEND_FULL;
        if (IsFull(other))
            return ResultCode_e.SOCIAL_RECV_INIVITATION_FULL;
        mine.Forget(other.Id);
        theirs.Forget(one.Id);
        mine.Friends.Add(other.Id);
        theirs.Friends.Add(one.Id);
        mine.Since[other.Id] = theirs.Since[one.Id] = server.Now;
        Tell(other, one, isWish: false);
        return null;
    }

    /// <summary>Whether the character can't have any more friends. Bots can always have more, since all players may ask them.</summary>
    bool IsFull(Character character) =>
        !BotCharacters.IsBot(character) && character.Get<FriendList>().Friends.Count >= server.Data.Config.social.max_friend;

    void List(Player player, cq_social_list request)
    {
        Character character = player.Session!.Character!;
        string name = request.Search_name?.Trim() ?? "";
        FriendList book = character.Get<FriendList>();
        List<Character> asked = request.Relationship is social_relationship.recv_invitation or social_relationship.both_invitation ? Find(book.Asked) : [];
        IEnumerable<Character> others = request.Relationship switch
        {
            social_relationship._friend => Of(character),
            social_relationship.recommend_friend => People.Near(character, name).Where(other => !book.Knows(other.Id)),
            social_relationship.send_invitation or social_relationship.both_invitation => Find(book.Waiting),
            _ => [],
        };
        player.Send(new sa_social_list
        {
            Relationship = request.Relationship,
            Social_list = [.. asked.Concat(others).Where(other => CharacterDirectory.IsCalled(other, name)).Select(People.About)],
            Recv_invitation_count = (short)asked.Count(other => CharacterDirectory.IsCalled(other, name)),
        });
    }

    void Ask(Player player, cq_add_social request)
    {
        Character character = player.Session!.Character!;
        Character? other = People.Find(player, request.Target_pc_instant_id, request.Target_pc_db_id);
        if ((other is null || CharacterDirectory.PersonOf(other) == CharacterDirectory.PersonOf(character) ? ResultCode_e.CHARACTER_NOT_FOUND
            : Ask(character, other)) is { } problem)
        {
            player.Refuse<sa_add_social>(problem);
            return;
        }
        player.Send(new sa_add_social { Target_pc_db_id = other!.Id, Target_pc_name = other.Name });
    }

    internal ResultCode_e? Ask(Character character, Character other)
    {
        (FriendList mine, FriendList theirs) = (character.Get<FriendList>(), other.Get<FriendList>());
        // The other character has already sent a request to this one.
        if (mine.Asked.Contains(other.Id))
            return Join(character, other);
        int most = server.Data.Config.social.max_friend;
        ResultCode_e? problem = mine.Knows(other.Id) ? ResultCode_e.SOCIAL_ALREADY_ADD
            : mine.Friends.Count >= most ? ResultCode_e.SOCIAL_FRIEND_FULL
            : mine.Waiting.Count >= most ? ResultCode_e.SOCIAL_SEND_INIVITATION_FULL
            : theirs.Asked.Count >= most ? ResultCode_e.SOCIAL_RECV_INIVITATION_FULL
            : null;
        if (problem is not null)
            return problem;
        mine.Waiting.Add(other.Id);
        theirs.Asked.Add(character.Id);
        Tell(other, character, isWish: true);
        if (BotCharacters.IsBot(other))
            server.Get<BotCharacters>().AnswerFriendRequest(other, character.Id);
        return null;
    }

    void Accept(Player player, cq_accept_social request)
    {
        Character character = player.Session!.Character!;
        Character? other = character.Get<FriendList>().Asked.Contains(request.Target_pc_db_id) ? server.Accounts.FindCharacter(request.Target_pc_db_id) : null;
        if ((other is null ? ResultCode_e.SOCIAL_CANNOT_FOUND_RELATIONSHIP : Join(character, other)) is { } problem)
            player.Refuse<sa_accept_social>(problem);
        else
            player.Send(new sa_accept_social { Target_pc_db_id = request.Target_pc_db_id });
    }

    /// <summary>Ends a friendship, or declines or withdraws a friend request.</summary>
    void Remove(Player player, cq_remove_social request)
    {
        Character character = player.Session!.Character!;
        if (player.Refuse<sa_remove_social>(server.Get<Couples>().ProblemOfUnfriending(character, request.Target_pc_db_id)))
            return;
        server.Get<Couples>().OnFriendshipEnded(character, request.Target_pc_db_id);
        if (!character.Get<FriendList>().Forget(request.Target_pc_db_id))
        {
            player.Refuse<sa_remove_social>(ResultCode_e.SOCIAL_CANNOT_FOUND_RELATIONSHIP);
            return;
        }
        if (server.Accounts.FindCharacter(request.Target_pc_db_id) is { } other)
            Part(other, character);
        player.Send(new sa_remove_social { Target_pc_db_id = request.Target_pc_db_id });
        Helpers.Part(character, request.Target_pc_db_id);
    }

    /// <summary>Removes a deleted character from the lists of all others.</summary>
    void Leave(Character gone)
    {
        foreach (Character other in KnownTo(gone))
            Part(other, gone);
    }

    /// <summary>Removes a character from another character's friends and deployed friends.</summary>
    void Part(Character character, Character other)
    {
        character.Get<FriendList>().Forget(other.Id);
        Tell(character, other, isWish: false);
        Helpers.Part(character, other.Id);
    }

    /// <summary>Returns the characters with these IDs. IDs of characters that don't exist any more are removed from the list.</summary>
    List<Character> Find(List<long> ids)
    {
        List<Character> found = [.. ids.Select(server.Accounts.FindCharacter).OfType<Character>()];
        if (found.Count < ids.Count)
            ids.RemoveAll(id => found.TrueForAll(other => other.Id != id));
        return found;
    }

    /// <summary>Notifies all who have a renamed character in one of their lists, so that their clients request the lists again.</summary>
    internal void ShowName(Character character)
    {
        foreach (Character other in KnownTo(character))
            Tell(other, character, isWish: false);
    }

    /// <summary>Returns the character's friends and all with whom there is an open friend request.</summary>
    List<Character> KnownTo(Character character) => [.. character.Get<FriendList>().Known.Select(server.Accounts.FindCharacter).OfType<Character>()];

    /// <summary>
    /// Notifies a player of a new friend request, or of another change if <paramref name="isWish"/> is false.
    /// In both cases the client reloads the friend list if it is open.
    /// </summary>
    void Tell(Character character, Character about, bool isWish) =>
        server.PlayerOf(character)?.Send(new sn_notify_add_social
        {
            Target_pc_db_id = about.Id, Target_name = about.Name, Is_cancel = !isWish, Target_level = (short)about.Level, Unit_meta_id = People.UnitOf(about),
        });
}
