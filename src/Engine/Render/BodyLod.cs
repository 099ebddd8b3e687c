namespace Ardo.Engine;

/// <summary>
/// The level of detail of a character. All its parts change level together, otherwise clothes would show through others that they are worn under.
/// </summary>
sealed class BodyLod
{
    int m_pass = -1;

    /// <summary>Distance in metres, corrected for the character's size: a person of normal size would look as large from there.</summary>
    public float Distance { get; private set; }

    /// <summary>Whether the character is always drawn at full detail.</summary>
    public bool IsWhole { get; set; }

    /// <summary>The current level of detail; 0 is the finest.</summary>
    public int Version { get; private set; }

    /// <summary>Returns true for the first part of the character that is collected in a pass; its distance applies to all parts.</summary>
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
        while (!IsWhole && Version < distances.Length && distance >= distances[Version])
            Version++;
    }
}
