using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;

namespace Ardo.Tests;

/// <summary>Base of tests with a single player, who is logged in from the start.</summary>
public abstract class OnePlayerTests : WorldHost
{
    private protected TestClient m_anna;

    /// <param name="data">The game data of the server.</param>
    protected OnePlayerTests(GameData data) : base(data) => m_anna = Play("Anna");

    private protected Character Anna => Game.Accounts.FindCharacter("Anna")!;

    public override void Dispose()
    {
        m_anna.Dispose();
        base.Dispose();
    }
}
