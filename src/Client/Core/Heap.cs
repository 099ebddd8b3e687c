namespace Ardo.Core;

/// <summary>Keeps the greatest on top; the comparison is above 0 when the first belongs nearer to it.</summary>
public sealed class Heap<DataType>(Comparison<DataType> pCompare)
{
    /// <summary>The children of place i are at 2i and 2i + 1; place 0 is never used.</summary>
    readonly List<DataType> m_arData = [default!];

    public int getCount() => m_arData.Count - 1;

    /// <summary>1 is the top.</summary>
    public DataType getItem(int nIndex) => m_arData[nIndex];

    public void enqueue(DataType pData)
    {
        m_arData.Add(pData);
        int i = getCount();
        for (; i > 1 && pCompare(pData, m_arData[i / 2]) > 0; i /= 2) m_arData[i] = m_arData[i / 2];
        m_arData[i] = pData;
    }

    /// <summary>Takes the top away.</summary>
    public void dequeue()
    {
        int last = getCount();
        if (last < 1) return;
        DataType moved = m_arData[last];
        m_arData.RemoveAt(last);
        if (last == 1) return;
        int i = 1;
        for (int child = 2; child < last; i = child, child *= 2)
        {
            if (child + 1 < last && pCompare(m_arData[child], m_arData[child + 1]) < 0) child++;
            if (pCompare(moved, m_arData[child]) >= 0) break;
            m_arData[i] = m_arData[child];
        }
        m_arData[i] = moved;
    }
}
