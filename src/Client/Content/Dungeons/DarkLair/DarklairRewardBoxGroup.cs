using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Shuffles the closed reward boxes of the dark lair before the player's eyes.</summary>
public sealed class DarklairRewardBoxGroup : Component
{
    const float SHUFFLE = 1.2f, HOP = 26;

    /// <summary>The number of places through which each box moves.</summary>
    const int STEPS = 3;

    /// <summary>If set, its default clip replaces the shuffle in <see cref="coMove"/>. The clip's events can play effects.</summary>
    public ClipPlayer? m_animMixGroup;

    Routine? m_coShuffle;

    IEnumerable<Row<DarklairRewardBoxController.Box>> Boxes => Node.Get<RowPool<DarklairRewardBoxController.Box>>()!.Rows;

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

    /// <summary>
    /// Handles an event of the shuffle's clip: "playEffectUI$INDEX$PATH" plays an effect at a box's content, "playEffectObj$INDEX$PATH" at the box itself.
    /// </summary>
    public void OnAnimationEvent(string eventName)
    {
        if (eventName.Split('$') is not [var kind, var number, var path, ..] || !int.TryParse(number, out int index)
            || Boxes.FirstOrDefault(row => row.Data.Index == index) is not DarklairRewardBoxController box) return;
        if (kind == "playEffectUI") box.PlayEffectAtReward(path);
        else if (kind == "playEffectObj") box.PlayEffectAtBox(path);
    }

    IEnumerator coShuffle(Action animComplete)
    {
        if (m_animMixGroup is { } player)
        {
            player.Play(player.DefaultClip);
            while (player.IsPlaying()) yield return null;
        }
        else yield return coMove();
        m_coShuffle = null;
        animComplete();
    }

    IEnumerator coMove()
    {
        Row<DarklairRewardBoxController.Box>[] boxes = [.. Boxes.OrderBy(row => row.Data.Index)];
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
    }
}
