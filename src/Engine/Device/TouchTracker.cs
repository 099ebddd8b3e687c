/*
 * Collects finger events between frames and turns them into the touches of the next frame. Report
 * queues events per finger, Cancel marks the known fingers, and NextFrame takes at most one queued
 * report from each finger and derives its phase from the state before and after. Touches exposes
 * one list that is refilled by each NextFrame, so its content is only valid until then.
 */
namespace Ardo.Engine;

/// <summary>
/// Turns reported finger events into one touch per finger and frame. A tap shorter than a frame is reported over two frames, so that it isn't lost.
/// </summary>
sealed class TouchTracker
{
    readonly List<Finger> m_fingers = [];
    readonly List<Touch> m_touches = [];

    public IReadOnlyList<Touch> Touches => m_touches;

    public void Report(int id, Vector2 position, bool down)
    {
        Finger? finger = Find(id);
        if (finger == null)
        {
            if (!down)
                return;
            finger = new(id) { Position = position };
            m_fingers.Add(finger);
        }
        List<(Vector2, bool)> reports = finger.Reports;
        // Neighbouring reports with the same state are merged, so the queue alternates between
        // down and up. Down at A, down at B and up at C leave (B, down) and (C, up), which take
        // two frames.
        if (reports.Count > 0 && reports[^1].Item2 == down)
            reports[^1] = (position, down);
        else
            reports.Add((position, down));
    }

    public void Cancel()
    {
        foreach (Finger finger in m_fingers)
            finger.Cancelled = true;
    }

    public void NextFrame()
    {
        m_touches.Clear();
        for (int i = 0; i < m_fingers.Count; i++)
        {
            Finger finger = m_fingers[i];
            bool wasDown = finger.Down;
            Vector2 before = finger.Position;
            if (finger.Reports.Count > 0 && !finger.Cancelled)
            {
                (finger.Position, finger.Down) = finger.Reports[0];
                finger.Reports.RemoveAt(0);
            }
            // Cancelled is tested first, since such a finger skips its reports and may still count
            // as down.
            TouchPhase phase = finger switch
            {
                { Cancelled: true } => TouchPhase.Cancelled,
                { Down: false } => TouchPhase.Ended,
                _ when !wasDown => TouchPhase.Began,
                _ => finger.Position == before ? TouchPhase.Stationary : TouchPhase.Moved,
            };
            // A finger cancelled before its first report was taken has never been shown, so it
            // yields no touch.
            if (wasDown || finger.Down)
                m_touches.Add(new(finger.Id, phase, finger.Position, phase == TouchPhase.Began ? default : finger.Position - before));
            // An ended finger with reports left was put down again and stays for its next Began.
            // After a removal the next finger moves into this index, hence the step back.
            if (phase is TouchPhase.Cancelled || (phase == TouchPhase.Ended && finger.Reports.Count == 0))
                m_fingers.RemoveAt(i--);
        }
    }

    Finger? Find(int id)
    {
        foreach (Finger finger in m_fingers)
            if (finger.Id == id)
                return finger;
        return null;
    }

    sealed class Finger(int id)
    {
        public readonly List<(Vector2 Position, bool Down)> Reports = [];
        public int Id = id;
        public Vector2 Position;
        public bool Down, Cancelled;
    }
}
