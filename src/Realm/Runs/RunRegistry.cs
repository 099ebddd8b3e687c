using ardo_msg_area;

namespace Ardo.Realm.Runs;

/// <summary>Who is in which run: a dungeon, a match, a war, a game. Nobody is in two.</summary>
public sealed class RunRegistry(GameServer server) : IFeature
{
    /// <summary>The texts that say so.</summary>
    const int GivenBack = 20037, WentOn = 20038;

    readonly RollbackDictionary<long, Run> m_runs = [];

    /// <summary>Somebody may go into a run; whatever else he waited for goes on without him.</summary>
    public event Action<Character>? Admitted;

    /// <summary>
    /// The realm has lost the run for which this character had paid before it ended: whatever else it took is given back here. The zone is that of the run.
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
            // No game is left to hold a line that is still open.
            foreach (Player player in server.Players.Where(player => player.Avatar?.Zone.Run is not null))
                ZoneManager.Withdraw(player);
            foreach ((Run run, Character character) in All.SelectMany(run => run.People, (run, character) => (run, character)).ToArray())
                run.EndWithRealm(character);
        };
    }

    /// <summary>The run that somebody has been admitted to, whether he is in it already or has lost his line.</summary>
    public Run? Of(Character character) => m_runs.GetValueOrDefault(character.Id);

    /// <summary>Notes what somebody has paid for the run in which he is. If the realm loses that before its end, he gets it back.</summary>
    public void NotePayment(Character character, params IEnumerable<Price> prices)
    {
        if (Of(character) is { } run)
        {
            character.Get<RunPaymentState>().Zone = run.Zone.Row.Meta_id;
            character.Get<RunPaymentState>().Prices.AddRange(prices);
        }
    }

    /// <summary>He has had what he paid for.</summary>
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

    /// <summary>Returns what somebody has paid for something that the realm has lost, and tells him.</summary>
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
        // From one run into the next nobody passes through the town.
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

        /// <summary>His last run has gone on without him, and he hasn't heard so yet.</summary>
        public bool IsMissed { get; set; }
    }
}
