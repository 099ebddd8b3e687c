using ardo_msg_area;

namespace Ardo.Realm.Runs;

/// <summary>Knows in which run each character is: a dungeon, a match, a guild war or a mini game. A character can only be in one run at a time.</summary>
public sealed class RunRegistry(GameServer server) : IFeature
{
    /// <summary>IDs of the texts "the price was refunded" and "the run went on without you".</summary>
    const int GivenBack = 20037, WentOn = 20038;

    /// <summary>ID of the text "the run is over, and you were brought back".</summary>
    internal const int IsOver = 20039;

    readonly RollbackDictionary<long, Run> m_runs = [];

    /// <summary>Raised when a character is admitted to a run. Other features that hold a place for the character release it then.</summary>
    public event Action<Character>? Admitted;

    /// <summary>
    /// Raised when a character returns after its run has ended early because of a fault or a stop of the server. Features then refund things that they took
    /// besides the price. The second argument is the run's zone ID.
    /// </summary>
    public event Action<Character, int>? Lost;

    public IEnumerable<Run> All => m_runs.Values.Distinct();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_zone_leave>(Leave);
        server.Arrived += avatar => avatar.Zone.Run?.Welcome(avatar);
        server.Arrived += GiveBack;
        server.LeftWorld += player => Of(player.Session!.Character!)?.Leave(player.Session.Character!);
        server.Ending += () =>
        {
            // All clients are closing, so their connections are treated as lost.
            foreach (Player player in server.Players.Where(player => player.Avatar?.Zone.Run is not null))
                ZoneManager.Withdraw(player);
            foreach ((Run run, Character character) in All.SelectMany(run => run.People, (run, character) => (run, character)).ToArray())
                run.EndWithRealm(character);
        };
    }

    /// <summary>Returns the run to which a character was admitted; null for none. A disconnected character is still in its run.</summary>
    public Run? Of(Character character) => m_runs.GetValueOrDefault(character.Id);

    /// <summary>Records what a character has paid for its run. If a fault or a stop of the server ends the run early, the price is refunded.</summary>
    public void NotePayment(Character character, params IEnumerable<Price> prices)
    {
        if (Of(character) is { } run)
        {
            character.Get<RunPaymentState>().Zone = run.Zone.Row.Meta_id;
            character.Get<RunPaymentState>().Prices.AddRange(prices);
        }
    }

    /// <summary>Deletes the record of a character's payment, because the character has got what it has paid for.</summary>
    internal static void ClearPayment(Character character) => (character.Get<RunPaymentState>().Zone, character.Get<RunPaymentState>().Prices) = (0, []);

    void GiveBack(Avatar avatar)
    {
        Character character = avatar.Character;
        if (character.Get<RunPaymentState>().IsMissed)
        {
            character.Get<RunPaymentState>().IsMissed = false;
            Say(avatar, WentOn);
        }
        if (character.Get<RunPaymentState>() is not { Zone: not 0 } runPaymentState || Of(character) is not null)
            return;
        (int zone, List<Price> prices) = (runPaymentState.Zone, runPaymentState.Prices);
        ClearPayment(character);
        GiveBack(avatar, prices);
        Lost?.Invoke(character, zone);
    }

    /// <summary>
    /// Refunds the price of a run or a summoned boss that has ended early because of a fault or a stop of the server, and notifies the player.
    /// </summary>
    internal void GiveBack(Avatar avatar, IEnumerable<Price> prices)
    {
        server.Wallet.GiveBack(avatar.Character, prices);
        Say(avatar, GivenBack);
    }

    static void Say(Avatar avatar, int text) =>
        avatar.Player.Send(new sn_showmessage { Type = activate_meta.ActiveType_e.ShowMessage, Msg_meta_id = text });

    void Leave(Player player, cq_zone_leave request)
    {
        Character character = player.Session!.Character!;
        if (Of(character) is not { } run)
        {
            player.Refuse<sa_zone_leave>(ResultCode_e.IS_NOT_ZONE);
            return;
        }
        player.Send(new sa_zone_leave());
        run.Leave(character);
    }

    internal void Enter(Character character, Run run)
    {
        // A character who changes from one run to another doesn't return to its old place in between.
        Of(character)?.Leave(character, goesOn: true);
        m_runs[character.Id] = run;
        Admitted?.Invoke(character);
    }

    internal void Forget(Character character, Run run)
    {
        if (Of(character) != run)
            return;
        m_runs.Remove(character.Id);
        if (!run.IsLost)
            ClearPayment(character);
    }

    /// <summary>What a character has paid for a run that hasn't ended yet.</summary>
    [StoredAs("Fare")]
    public sealed class RunPaymentState
    {
        public int Zone { get; set; }

        public List<Price> Prices { get; set; } = [];

        /// <summary>Whether the player still has to be told that the last run has gone on without the character.</summary>
        public bool IsMissed { get; set; }
    }
}
