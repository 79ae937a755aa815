/*
 * Checks file access, preferences, the record file, digests and ciphers, the first three on real
 * files. Much of it is about failure: a full disk, a killed process, damaged files or something
 * else lying in a file's place. A test makes the trouble with plain std::filesystem calls, lets
 * the engine act, and then looks at what is left on the disk. Errors that a test provokes are
 * taken with TakeError or cleared, since a logged error that is left over fails the test.
 */
#include <fstream>
#include <sys/wait.h>
#include <unistd.h>
#include "DiskOf.h"
#include "TestFolder.h"
#include "TestWorld.h"
#include "engine/device/Crypto.h"
#include "engine/device/Files.h"
#include "engine/device/Preferences.h"
#include "engine/device/RecordFile.h"
#include "engine/flow/ThreadPool.h"

using namespace Engine;
namespace fs = std::filesystem;

// Copies nothing, so the text has to outlive the span. A temporary string lasts just to the end of
// the full expression.
static std::span<const std::uint8_t> Span(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

static std::string Hex(std::span<const std::uint8_t> bytes) {
    std::string text;
    for (const int byte : bytes) text += fmt::format("{:02x}", byte);
    return text;
}

class DeviceTest : public TestWorld {
protected:
    const TestFolder folder;
};

TEST_F(DeviceTest, FilesAreReplacedAsAWhole) {
    // The folder "a" is not made here, so the first write has to create it on the way.
    const std::string path = folder.path + "/a/b.txt";
    EXPECT_FALSE(Files::Exists(path));
    EXPECT_TRUE(Files::Write(path, "old"));
    EXPECT_TRUE(Files::Write(path, "new"));
    EXPECT_EQ(Files::ReadText(path), "new");
    // The list must hold b.txt alone: a helper file left behind by the replacing would show up
    // here.
    EXPECT_EQ(Files::List(folder.path + "/a"), std::vector<std::string>{"b.txt"});
    EXPECT_TRUE(Files::Delete(path));
    EXPECT_EQ(Files::Read(path), std::nullopt);

    EXPECT_TRUE(Files::Write(path, "whole"));
    {
        // The text takes 14 bytes and there is room for 4, so the write fails and the old content
        // has to stay. TryWrite gives something true in that case, whereas Write gives true on
        // success.
        const DiskOf room(4);
        EXPECT_TRUE(Files::TryWrite(path, Span("more than fits")));
    }
    EXPECT_EQ(Files::ReadText(path), "whole");
    EXPECT_EQ(Files::List(folder.path + "/a"), std::vector<std::string>{"b.txt"});
    EXPECT_TRUE(Files::DeleteFolder(folder.path + "/a"));
    EXPECT_FALSE(fs::exists(folder.path + "/a"));
}

TEST_F(DeviceTest, WhateverLiesInThePlaceOfAFileGivesWay) {
    const std::string path = folder.path + "/file", target = folder.path + "/target";
    Files::Write(target, "x");
    for (const bool isWritten : {true, false}) {
        const auto givesWay = [&] { return isWritten ? Files::Write(path, "new") : Files::Delete(path); };
        // Clears what the round before left. For a link, remove_all takes the link and not what it
        // points to, so the target survives.
        fs::remove_all(path);
        fs::create_directories(path + "/full");
        EXPECT_TRUE(givesWay());
        fs::remove_all(path);
        fs::create_symlink(target, path);
        EXPECT_TRUE(givesWay());
        EXPECT_EQ(Files::ReadText(path), isWritten ? std::optional("new") : std::nullopt);
        // The link itself was replaced or deleted. Writing through it would have changed the
        // target to "new".
        EXPECT_EQ(Files::ReadText(target), "x");
    }
    // The target is still a plain file, so the first write must turn it into a folder. The second
    // does the same with the file "a" that the first one made.
    for (const char* name : {"/a", "/a/b/c"}) {
        EXPECT_TRUE(Files::Write(target + name, "below a file"));
        EXPECT_EQ(Files::ReadText(target + name), "below a file");
    }

    Device::I().dataPath = folder.path + "/kept";  // but never a folder of the device
    // Made with a plain stream, so that a file stands where the data folder should be. The write
    // below it must fail instead of replacing it, as happened to the target above.
    std::ofstream(Device::I().dataPath) << "x";
    EXPECT_FALSE(Files::Write(Device::I().dataPath + "/a", "y"));
    EXPECT_TRUE(TakeError().starts_with("can't change "));
}

TEST_F(DeviceTest, APathWithoutANameNeverTakesItsFolderAlong) {
    const std::string folder = Device::I().dataPath + "/saves/";
    ASSERT_TRUE(Files::Write(folder + "kept", "all that he has"));
    // Put behind "saves/", each of these names leads back to the folder itself. Replacing whatever
    // lies at the path would then wipe out the folder with the kept file in it.
    for (const char* name : {"", ".", "../saves/"}) {
        EXPECT_FALSE(Files::Write(folder + name, "x")) << name;
        EXPECT_FALSE(Files::Delete(folder + name)) << name;
    }
    EXPECT_EQ(Files::ReadText(folder + "kept"), "all that he has");
    // The refused calls may have logged errors, which are of no interest here but would fail the
    // test.
    errors.clear();
}

TEST_F(DeviceTest, NothingOutsideTheFoldersIsTouched) {
    // The name starts with the whole path of the allowed folder, so comparing the beginnings of
    // the two paths is not enough to tell that it lies outside.
    const std::string outside = folder.path + "-outside";
    fs::create_directory(outside);
    std::ofstream(outside + "/file") << "x";
    fs::create_symlink(outside, folder.path + "/link");
    // Three ways out: named directly, by way of "..", and through a link that lies inside.
    for (const std::string& path :
         {outside + "/file", folder.path + "/../" + fs::path(outside).filename().string() + "/file",
          folder.path + "/link/file"}) {
        EXPECT_EQ(Files::Read(path), std::nullopt);
        EXPECT_FALSE(Files::Write(path, "y"));
        EXPECT_FALSE(Files::Delete(path));
        EXPECT_FALSE(Files::DeleteFolder(path));
        // One error for each of the four refused calls, with the path just as it was given.
        for (int i = 0; i < 4; ++i) EXPECT_EQ(TakeError(), "outside the game's folders: " + path);
    }
    // The folder still holds the link. Deleting must remove the link without following it, or the
    // file outside would be gone.
    EXPECT_TRUE(Files::DeleteFolder(folder.path));
    EXPECT_EQ(fs::file_size(outside + "/file"), 1u);
    fs::remove_all(outside);

    // "..a" is fine because ".." counts only as a whole part of the path.
    for (const char* name : {"a", "a/b.ab", "..a"}) EXPECT_TRUE(Files::IsSafeName(name)) << name;
    for (const char* name : {"", "/a", "..", "a/../b", ".", "a/.", "a\\b"})
        EXPECT_FALSE(Files::IsSafeName(name)) << name;
}

TEST_F(DeviceTest, PreferencesOutliveTheProgramOnceSaved) {
    {
        // The block ends this object before the next one reads, so the values below can come only
        // from the disk.
        Preferences preferences;
        preferences.SetInt("int", -5);
        preferences.SetFloat("float", 2);
        preferences.SetFloat("fraction", 0.1f);
        // The last byte is not valid UTF-8. It comes back as EF BF BD, the replacement character
        // U+FFFD.
        preferences.SetString("text", "名前\xff");
        preferences.SetInt("gone", 1);
        preferences.DeleteKey("gone");
        preferences.Save();
        // Set after the last Save, so it is lost with the object and -5 is what remains.
        preferences.SetInt("int", 6);
    }
    const Preferences preferences;
    EXPECT_EQ(preferences.GetInt("int"), -5);
    EXPECT_EQ(preferences.GetFloat("float"), 2);
    EXPECT_EQ(preferences.GetFloat("fraction"), 0.1f);
    EXPECT_EQ(preferences.GetString("text"), "名前\xEF\xBF\xBD");
    EXPECT_FALSE(preferences.HasKey("gone"));
    // The key exists but holds text, so the caller's default is given.
    EXPECT_EQ(preferences.GetInt("text", 7), 7);

    // Cut off in the middle of a value. The next Preferences starts empty, logs the damage and
    // keeps the content under another name, so that a later save can't destroy it.
    Files::Write(folder.path + "/preferences.json", "{\"int\": ");
    EXPECT_FALSE(Preferences().HasKey("int"));
    EXPECT_TRUE(TakeError().starts_with("damaged"));
    EXPECT_EQ(Files::ReadText(folder.path + "/preferences.json.damaged"), "{\"int\": ");
}

TEST_F(DeviceTest, PreferencesThatCantBeReadStayAsTheyAre) {
    const std::string path = folder.path + "/preferences.json";
    fs::create_directory(path);  // nobody can open that, not even root
    Preferences unread;
    unread.SetInt("int", 1);
    // Files::Write would replace a folder that lies in its way, so Save itself has to hold back
    // after a failed read.
    unread.Save();
    EXPECT_TRUE(fs::is_directory(path));
    EXPECT_TRUE(TakeError().starts_with("can't be read"));
}

TEST_F(DeviceTest, PreferencesSurviveBeingKilledAtAnyMoment) {
    const std::string path = folder.path + "/preferences.json";
    for (int round = 0; round < 20; ++round) {
        // Nothing in the first round, later what the killed process left. Waiting for a change
        // makes sure that the new process has saved at least once.
        const auto before = Files::ReadText(path);
        const pid_t process = fork();
        // The child never leaves this loop, so it can't go on to run the rest of the tests.
        if (process == 0) {
            Preferences preferences;
            for (int i = 0;; ++i) {
                preferences.SetInt("first", i);
                // The long text lies between two equal numbers and changes its letter each time,
                // so a mixture of two saves would show.
                preferences.SetString("long", std::string(10'000, char('a' + i % 26)));
                preferences.SetInt("last", i);
                preferences.Save();
            }
        }
        while (Files::ReadText(path) == before) std::this_thread::yield();
        // From 0 to 3230 microseconds, so that the kill hits a different moment of saving in each
        // round.
        std::this_thread::sleep_for(std::chrono::microseconds(170 * round));
        kill(process, SIGKILL);
        // Waits until the process is really gone; before that it could still change the file.
        waitpid(process, nullptr, 0);
        const Preferences left;  // logs an error when it is damaged
        EXPECT_EQ(left.GetInt("first", -1), left.GetInt("last", -1));
    }
}

// It is emptied on another thread, which may come to it only after a failure that has closed the file.
TEST_F(DeviceTest, TheLogOfRecordsThatAreLostIsLeftAlone) {
    const std::string place = folder.path + "/records";
    fs::create_directory(place);
    RecordFile file(place + "/records.db");
    std::promise<void> end;
    const std::shared_future<void> ended(end.get_future());
    // These tasks occupy the threads of the pool until the promise is kept, which holds back the
    // emptying that the first write asks for.
    for (int i = 0; i < 8; ++i) ThreadPool::I().Run([=] { ended.wait(); });
    file.Write({{"long", Bytes(2 << 20)}});
    // Takes the folder away while the file is open. The plain file put in its place keeps a new
    // one from being made at the old path.
    fs::rename(place, folder.path + "/lost");
    std::ofstream(place) << "in its place";
    {
        const DiskOf room(1 << 20);
        // 3 MiB don't fit into 1 MiB, and the place can't be opened anew.
        EXPECT_THROW(file.Write({{"long", Bytes(3 << 20)}}), RecordFile::Failure);
    }
    // Only now can the delayed emptying run, after the failure.
    end.set_value();
}

TEST_F(DeviceTest, Digests) {
    // Both digests of "abc" are the well-known ones from the standards.
    EXPECT_EQ(Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(Sha256(Span("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    // Lengths 0 to 3 cover each kind of padding. "f" is 01100110: its first six bits are 25, "Z",
    // the other two are filled up to 100000, 32, "g", and two "=" complete the four.
    for (const auto& [plain, text] :
         std::map<std::string, std::string>{{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}}) {
        EXPECT_EQ(Base64(Span(plain)), text);
        EXPECT_EQ(FromBase64(text), Bytes(plain.begin(), plain.end()));
    }
    // Missing padding, too much of it, a letter behind it, a character outside the alphabet and a
    // leading space: none is passed over.
    for (const char* wrong : {"Zg", "Z===", "Zg=a", "Z$==", " Zg="})
        EXPECT_EQ(FromBase64(wrong), std::nullopt) << wrong;
}

TEST_F(DeviceTest, CiphersFillUpWithZeros) {
    // The first block of the standard's own examples for both lengths of key.
    const std::string vector("\0\1\2\3\4\5\6\7\10\11\12\13\14\15\16\17", 16);
    // No byte of either key is zero, so a plain literal holds it whole. The vector starts with a
    // zero and therefore needs its length given.
    const std::string key = "\x2b\x7e\x15\x16\x28\xae\xd2\xa6\xab\xf7\x15\x88\x09\xcf\x4f\x3c";
    const std::string longKey =
        "\x60\x3d\xeb\x10\x15\xca\x71\xbe\x2b\x73\xae\xf0\x85\x7d\x77\x81"
        "\x1f\x35\x2c\x07\x3b\x61\x08\xd7\x2d\x98\x10\xa3\x09\x14\xdf\xf4";
    const std::string plain = "\x6b\xc1\xbe\xe2\x2e\x40\x9f\x96\xe9\x3d\x7e\x11\x73\x93\x17\x2a";
    // A full block of 16 bytes gives exactly one block, with no further block of padding.
    EXPECT_EQ(Hex(Encipher(Span(plain), key, vector)), "7649abac8119b246cee98e9b12e9197d");
    EXPECT_EQ(Hex(Encipher(Span(plain), longKey, vector)), "f58c4c04d6e5f1ba779eabfb5f7bfbd6");

    EXPECT_TRUE(Encipher({}, key, vector).empty());
    const Bytes secret = Encipher(Span("hello"), key, vector);
    EXPECT_EQ(secret.size(), 16u);
    // The zeros stay in the result, as nothing tells them from zeros in the text. Who needs the
    // exact length must know it from elsewhere.
    EXPECT_EQ(Decipher(secret, key, vector), Bytes({'h', 'e', 'l', 'l', 'o', 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(Decipher(std::span(secret).first(15), key, vector), std::nullopt);
    // The length of the key is checked even when there is nothing to encipher.
    EXPECT_THROW(Encipher({}, "short", vector), std::invalid_argument);
    EXPECT_NE(SecureRandom(16), SecureRandom(16));
}
