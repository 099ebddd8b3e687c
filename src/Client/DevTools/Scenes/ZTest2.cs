namespace Ardo.DevTools;

/// <summary>Runs a routine within a routine for <see cref="ZTest1"/>.</summary>
public sealed class ZTest2 : Component
{
    public IEnumerator coZTest2(Action<string> say)
    {
        yield return StartRoutine(coZTest3(say));
    }

    static IEnumerator coZTest3(Action<string> say)
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            say("ZTest2");
        }
    }
}
