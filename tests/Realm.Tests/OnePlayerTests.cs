using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;

namespace Ardo.Tests;

/// <summary>Base of tests with a single player, who is logged in from the start.</summary>
public abstract class OnePlayerTests : IDisposable
{
    private protected readonly WorldHost m_journey;
    private protected TestClient m_anna;

    /// <param name="data">The game data of the server.</param>
    protected OnePlayerTests(GameData data)
    {
        m_journey = new(new(settings => settings with { Data = data }));
        m_anna = m_journey.Play("Anna").Client;
    }

    private protected GameServer Game => m_journey.Host.Realm.Game!;

    private protected Character Anna => Game.Accounts.FindCharacter("Anna")!;

    public void Dispose()
    {
        m_anna.Dispose();
        m_journey.Dispose();
        GC.SuppressFinalize(this);
    }
}
