namespace Hunter;

/// <summary>What somebody is busy with. A course yields the seconds until it goes on; 0 is the next frame.</summary>
sealed class Steps
{
    sealed class Course(IEnumerator<float> way)
    {
        public bool IsStopped;
        double until, last;

        /// <summary>False when it has ended.</summary>
        public bool GoOn(double now)
        {
            if (last == now || now < until) return true;
            last = now;
            if (!way.MoveNext()) return false;
            until = now + way.Current;
            return true;
        }
    }

    readonly List<Course> running = [];

    /// <summary>The first stretch runs at once.</summary>
    public void Run(IEnumerable<float> way, double now)
    {
        var course = new Course(way.GetEnumerator());
        running.Add(course);
        if (!course.GoOn(now)) running.Remove(course);
    }

    public void Stop()
    {
        foreach (var course in running) course.IsStopped = true;
        running.Clear();
    }

    public void Resume(double now)
    {
        for (int i = 0; i < running.Count; i++)
        {
            var course = running[i];
            if (course.GoOn(now) && !course.IsStopped) continue;
            running.Remove(course);
            // It may have stopped all others and started new ones: look again, nobody goes on twice.
            i = -1;
        }
    }
}
