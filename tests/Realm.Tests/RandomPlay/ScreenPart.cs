using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_area;
using character_meta;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>
/// A subject of the game as one player sees it: what the player can do, what the client shows after each message, and what it should show. Derived classes do
/// with the messages what the client's receivers do with them. A new login creates new instances.
/// </summary>
abstract class ScreenPart(RandomPlayer player)
{
    protected RandomPlayer Player => player;

    protected RandomPlay Play => player.Play;

    protected StepLog Log => player.Play.Log;

    /// <summary>What the player can do now. Called outside the realm's turn.</summary>
    public virtual IEnumerable<Deed> Deeds => [];

    /// <summary>When something begins for which the players sometimes wait, such as a war.</summary>
    public virtual IEnumerable<DateTime> Appointments => [];

    /// <summary>The classes that new characters can have. Where none are named, all are warriors.</summary>
    public virtual IEnumerable<character_data> Classes => [];

    /// <summary>Whether something goes on without the player if the connection is lost, so that the player hurries back.</summary>
    public virtual bool IsMissed => false;

    /// <summary>Gives a new character what this subject needs. Runs in the realm's turn.</summary>
    public virtual void Prepare(Character character)
    {
    }

    /// <summary>Called when the client has entered its first zone after a login or a reconnect, to request what the client requests then.</summary>
    public virtual void Begin()
    {
    }

    /// <summary>Called when the client has entered any zone, also the first one.</summary>
    public virtual void Enter(CharacterInfo2 self)
    {
    }

    /// <summary>Called before the client enters another zone, to drop what the client forgets then.</summary>
    public virtual void Leave()
    {
    }

    /// <summary>Called when the client has reconnected after a lost connection, before it enters its zone.</summary>
    public virtual void Reconnect()
    {
    }

    /// <summary>Called when time has passed, for what the client does by itself then.</summary>
    public virtual void Wait()
    {
    }

    /// <summary>Handles a message that isn't a refusal.</summary>
    public virtual void Take(Record message)
    {
    }

    /// <summary>Handles a refusal.</summary>
    public virtual void Refused(Id_e answer, ResultCode_e reason)
    {
    }

    /// <summary>Compares the screen with what the realm knows. Runs in the realm's turn, and only while the character is in a zone.</summary>
    public virtual IEnumerable<Fact> Compare(Character character, Avatar avatar) => [];

    /// <summary>Returns the request. Sometimes sends it right away, too, as if the player had pressed the button twice.</summary>
    protected T Twice<T>(T request) where T : Record
    {
        if (Log.OneIn(5))
            Player.Send(request);
        return request;
    }

    /// <summary>Lets something happen that isn't a request.</summary>
    protected Record? Do(string what, Action<Avatar> deed)
    {
        Log.Note($"=== {Player.User} {what}");
        Play.Holdings.Note(Id_e.sn_items_add);
        Play.Game.Do(() =>
        {
            if (Play.Game.PlayerOf(Player.Character)?.Avatar is { IsReady: true } avatar)
                deed(avatar);
        });
        return null;
    }
}
