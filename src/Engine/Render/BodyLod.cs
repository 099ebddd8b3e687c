namespace Ardo.Engine;

/// <summary>
/// The level of detail of a character. All parts of the character change level together, otherwise inner clothes would show through outer ones.
/// </summary>
sealed class BodyLod
{
    int m_pass = -1;

    /// <summary>The distance in metres from which a character of normal size would look as large as this one.</summary>
    public float Distance { get; private set; }

    /// <summary>Whether the character is always drawn at full detail.</summary>
    public bool IsFullDetail { get; set; }

    /// <summary>The current level of detail; 0 is the finest.</summary>
    public int Version { get; private set; }

    /// <summary>Starts a pass with the distance of the character's first part, which applies to all parts. Returns false for the other parts.</summary>
    public bool Begins(int pass, float distance)
    {
        if (m_pass == pass)
            return false;
        (m_pass, Distance) = (pass, distance);
        return true;
    }

    public void Choose(float distance, float[] distances)
    {
        Version = 0;
        while (!IsFullDetail && Version < distances.Length && distance >= distances[Version])
            Version++;
    }
}
