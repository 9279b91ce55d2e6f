/*
 * Records the simulation as CSV through one shared instance. OnCreated claims that instance and
 * makes the folder; then, for each run, Initialize opens a file, AddEntry writes rows and
 * PublishFile closes the file and passes the final state to the summary. EndReport finishes the
 * summary. Run files and summary share Open for their headers and AppendState for their values, so
 * a column added to one must be added to the other at the same place.
 */
using System.Globalization;
using System.IO;
using System.Text;

namespace Gildenrow;

/// <summary>Writes what the simulator did: a file for each run with a row for each step, and a summary. No field is quoted.</summary>
public sealed partial class ReportBuilder : Component
{
    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;
    static ReportBuilder? _instance;

    bool _logToConsole, _errorsInOutput;

    /// <summary>Authored as the base folder, with its closing separator; then the folder of this start.</summary>
    string _outputFolder = "";

    /// <summary>
    /// Shared by the run rows and the summary rows; whoever builds a row clears it first, so its
    /// text lasts only until the next one.
    /// </summary>
    readonly StringBuilder _row = new();
    readonly List<int> _holdings = [];
    /// <summary>
    /// 0 until the first Initialize. The daily player compares it to notice that a new run has
    /// begun.
    /// </summary>
    int _currRun;
    /// <summary>
    /// True only once this start's folder has been created. Until then Open answers null and
    /// PublishFile does nothing.
    /// </summary>
    bool _isReady;
    StreamWriter? _simulationOutput;

    public static ReportBuilder? current => _instance;
    public static ReportBuilder instance => _instance ?? throw new MissingInstanceException(typeof(ReportBuilder));

    public int currRun => _currRun;
    public string outputFolder => _outputFolder;

    static UserData user => UserData.current!;

    protected override void OnCreated()
    {
        // A second living instance removes itself before it subscribes or makes a folder. One that
        // is no longer alive is replaced.
        if (_instance is { isAlive: true })
        {
            sceneObject.Destroy();
            return;
        }
        sceneObject.KeepAcrossScenes();
        _instance = this;
        Log.onMessage += WriteError;
        MakeFolder();
    }

    protected override void OnQuit()
    {
        // The run must join the summary before EndReport works out the mean and the median.
        PublishFile();
        if (_compiledDataFile != null)
            EndReport();
    }

    protected override void OnDestroyed()
    {
        // Also runs for a rejected duplicate, where removing a handler that was never added does
        // nothing.
        Log.onMessage -= WriteError;
        _simulationOutput?.Dispose();
        _compiledDataFile?.Dispose();
    }

    /// <summary>Opens the next run's file. Without a folder the runs are played, and nothing is written.</summary>
    public void Initialize()
    {
        // Rises even when no file can be opened, so runs stay distinguishable. The previous run
        // must have been published, since its writer is replaced here.
        _currRun++;
        _simulationOutput = Open($"Run_{_currRun:000}.csv",
            "Game Time,Season,Goal ID,Goal String,Action,Cash,Liquor,Daze Coins,Cash Crate Price");
    }

    public void AddEntry(string action)
    {
        // Reads the state at the moment of the call, so whether a caller logs before or after an
        // action decides which holdings the row shows.
        BuildRow(action);
        _simulationOutput?.WriteLine(_row);
        if (_logToConsole)
            Log.Info(_row.ToString());
    }

    public string GetRowEntry(string action)
    {
        BuildRow(action);
        return _row.ToString();
    }

    /// <summary>Closes the run's file and adds the run to the summary.</summary>
    public void PublishFile()
    {
        if (!_isReady)
            return;
        _simulationOutput?.Dispose();
        // Entries that come before the next Initialize are then dropped instead of reaching a
        // closed writer.
        _simulationOutput = null;
        if (_compiledDataFile != null)
            ApplyRunToDataFile();
    }

    void MakeFolder()
    {
        // Trimming first leaves exactly one separator, whether or not the ordered path ends in
        // one.
        if (SimulationOrder.current.reports is { } ordered)
            _outputFolder = Path.TrimEndingDirectorySeparator(ordered) + Path.DirectorySeparatorChar;
        // The base folder must already exist; only the subfolder for this start is created.
        if (!Directory.Exists(_outputFolder))
        {
            Log.Error("ReportManager: filename is invalid. Can't initialize file report");
            return;
        }
        _outputFolder += "SimulationRun_" + Clock.OnTheWall(Clock.utcNow).ToString("yyyy-MM-dd hh-mm-ss", Invariant);
        // Open overwrites files of the same name, so a folder that is already there is refused.
        if (Directory.Exists(_outputFolder))
        {
            Log.Error("Folder already exists for current Simulator run");
            return;
        }
        Directory.CreateDirectory(_outputFolder);
        _isReady = true;
    }

    StreamWriter? Open(string name, string firstColumns)
    {
        if (!_isReady)
            return null;
        // Rows collect in a buffer of 32768 characters and may reach the disk only when the writer
        // is disposed.
        var file = new StreamWriter(Path.Combine(_outputFolder, name), append: false, new UTF8Encoding(false), bufferSize: 1 << 15);
        file.Write(firstColumns);
        // Three columns a business, then two a character: ReadHoldings must walk the same lists in
        // the same order.
        foreach (var business in DataManager.instance.allBusinessDatas)
            file.Write(",{0} Customers,{0} Reno Lvl,{0} Cards", business.displayName);
        foreach (var character in DataManager.instance.allCharacterDatas)
            file.Write(",{0} Level,{0} Cards", character.displayName);
        file.WriteLine();
        return file;
    }

    void BuildRow(string action)
    {
        var time = FormattingUtilities.GetFormattedDigitalTime(TimerService.instance!.simulationTime);
        var goal = GoalService.instance.GetClaimableGoal()?.goalTargetData?.name ?? "null";
        _row.Clear().Append(Invariant, $"{time},{user.seasonIndex + 1},{user.goal + 1},{goal},{action},");
        AppendState();
    }

    void AppendState()
    {
        // Fills the last four fixed columns of the header. Cash is in scientific form: 1234567
        // becomes 1.235E+006.
        _row.Append(Invariant, $"{user.idleCurrency:E3},{user.softCurrency:0},{user.dazeVodaz:0},?");
        ReadHoldings();
        foreach (var value in _holdings)
            _row.Append(',').Append(value);
    }

    // Three values a business and two a character, in the order of the header.
    void ReadHoldings()
    {
        _holdings.Clear();
        var season = SeasonService.instance.currentSeasonData;
        var progress = user.currentUserDataProgress!;
        foreach (var data in DataManager.instance.allBusinessDatas)
        {
            var business = progress.GetUpgradeableFromData(UpgradeableType.Business, data) as Business;
            // A business built but not active in the current season doesn't stand, so its
            // customers are written as 0.
            var stands = business is { isBuilt: true } && season?.IsBusinessActive(data) == true;
            _holdings.Add(stands ? business!.level : 0);
            // Level and cards need only a purchase: one bought but not yet built gives 0 customers
            // and its real level and cards.
            AddLevelAndCards(stands || business is { purchased: true } ? business : null);
        }
        foreach (var data in DataManager.instance.allCharacterDatas)
            AddLevelAndCards(progress.GetUpgradeableFromData(data.GetAssociatedUpgradeableType(), data));
    }

    /// <summary>
    /// Adds two values even for null, so that later columns don't shift.
    /// </summary>
    void AddLevelAndCards(IUpgradeable? owned)
    {
        _holdings.Add(owned?.GetUpgradeLevel() ?? 0);
        _holdings.Add(owned?.GetNumberOfOwnedCards() ?? 0);
    }

    void WriteError(LogLevel level, string message, Exception? exception)
    {
        // These lines don't follow the columns, and a stack trace can span several lines. An
        // exception without a trace, or none at all, gets the current stack.
        if (_errorsInOutput && level >= LogLevel.Error)
            _simulationOutput?.WriteLine(message + "," + (exception?.StackTrace ?? Environment.StackTrace));
    }
}
