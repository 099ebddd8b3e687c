using ardo_msg_area;

namespace Ardo.Realm.Runs;

/// <summary>Who is in which run: a dungeon, a match, a war, a game. Nobody is in two.</summary>
public sealed class Runs(GameServer server) : IFeature
{
    private readonly Dictionary<long, Run> m_runs = [];

    /// <summary>Somebody may go into a run; whatever else he waited for goes on without him.</summary>
    public event Action<Character>? Admitted;

    public IEnumerable<Run> All => m_runs.Values.Distinct();

    public void Register(Handlers handlers)
    {
        handlers.On<cq_zone_leave>(Leave);
        server.Arrived += avatar => avatar.Zone.Run?.Welcome(avatar);
        server.LeftWorld += player => Of(player.Session!.Character!)?.Leave(player.Session.Character!);
    }

    /// <summary>The run that somebody has been admitted to, whether he is in it already or has lost his line.</summary>
    public Run? Of(Character character) => m_runs.GetValueOrDefault(character.Id);

    private void Leave(Player player, cq_zone_leave request)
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
        if (Of(character) == run)
            m_runs.Remove(character.Id);
    }
}
