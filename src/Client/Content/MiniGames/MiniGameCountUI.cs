using Ardo.Combat;

namespace Ardo.Content;

/// <summary>
/// A countdown of one or two digits, which blinks each second. It starts with the message <see cref="Message.MiniGameCountDown"/> and doesn't block the game.
/// </summary>
public sealed class MiniGameCountUI : Component
{
    const float SHOWN = 0.8f, HIDDEN = 0.2f;
    const string DIGIT = "font_";

    public Node m_objCountDown = null!;

    /// <summary>The tens, hidden below ten, and the units.</summary>
    public Sprite m_sprCountDown1 = null!, m_sprCountDown2 = null!;

    readonly MessageSubscriptions m_messages = new();

    Vector3 m_unitsPlace;

    public void Initialize()
    {
        m_unitsPlace = m_sprCountDown2.Node.LocalPosition;
        m_messages.On<Message.MiniGameCountDown>(message =>
        {
            StopRoutines();
            StartRoutine(coCount(message.fTimer));
        });
    }

    public void Destroy()
    {
        m_messages.Release();
        StopRoutines();
    }

    /// <summary>Counts in real time, so a changed time scale has no effect.</summary>
    IEnumerator coCount(float seconds)
    {
        double end = Clock.WallTime + seconds;
        m_objCountDown.Active = true;
        yield return null;
        for (double left = end - Clock.WallTime; left > 0; left = end - Clock.WallTime)
        {
            Show((int)left + 1);
            m_objCountDown.Active = true;
            yield return Wait.RealSeconds(SHOWN);
            m_objCountDown.Active = false;
            yield return Wait.RealSeconds(HIDDEN);
        }
        m_objCountDown.Active = false;
    }

    void Show(int number)
    {
        (m_sprCountDown1.SpriteName, m_sprCountDown2.SpriteName) = ($"{DIGIT}{number / 10}", $"{DIGIT}{number % 10}");
        m_sprCountDown1.Node.Active = number > 9;
        m_sprCountDown2.Node.LocalPosition = number > 9 ? m_unitsPlace : Vector3.Zero;
    }
}
