using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Shuffles the closed reward boxes of the dark lair before the player's eyes.</summary>
public sealed class DarklairRewardBoxGroup : Component
{
    const float SHUFFLE = 1.2f, HOP = 26;

    /// <summary>The number of places through which each box moves.</summary>
    const int STEPS = 3;

    Routine? m_coShuffle;

    public bool IsPlayingAnimation() => m_coShuffle is not null;

    public void PlayShuffle(Action animComplete)
    {
        Release();
        m_coShuffle = StartRoutine(coShuffle(animComplete));
    }

    /// <summary>Ends the shuffle without calling its action.</summary>
    public void Release()
    {
        m_coShuffle?.Stop();
        m_coShuffle = null;
    }

    IEnumerator coShuffle(Action animComplete)
    {
        Row<DarklairRewardBoxController.Box>[] boxes =
            [.. Node.Get<RowPool<DarklairRewardBoxController.Box>>()!.Rows.OrderBy(row => row.Data.Index)];
        Vector3[] places = [.. boxes.Select(box => box.Node.LocalPosition)];
        for (float passed = 0; passed < SHUFFLE; passed += Clock.Delta)
        {
            (int step, float share) = ((int)(passed / SHUFFLE * STEPS), passed / SHUFFLE * STEPS % 1);
            for (int i = 0; i < boxes.Length; i++)
            {
                boxes[i].Node.LocalPosition = Vector3.Lerp(places[(i + step) % boxes.Length], places[(i + step + 1) % boxes.Length], share)
                    + new Vector3(0, HOP * MathF.Sin(share * MathF.PI) * (i % 2 == 0 ? 1 : -1), 0);
            }
            yield return null;
        }
        for (int i = 0; i < boxes.Length; i++) boxes[i].Node.LocalPosition = places[i];
        m_coShuffle = null;
        animComplete();
    }
}
