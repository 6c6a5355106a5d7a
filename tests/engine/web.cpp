/*
 * Runs web requests and blocking fetches against hosts on the loopback address and checks bodies,
 * codes, error texts and kinds of failure. Requests from eng::web() end only while frames are
 * stepped, so await steps the engine until one is done and the test then reads the result from the
 * request. eng::fetch blocks its thread instead and throws an eng::HttpError, which failureOf
 * turns into a value. HttpHost gives prepared answers by path, while practice::Port hands over the
 * bare socket where a test must time the bytes or close the connection itself.
 */
#include "engine/system/web.h"

#include <netinet/in.h>
#include <unistd.h>

#include <thread>

#include "engine/system/files.h"
#include "engine/system/workers.h"
#include "kernel/text.h"
#include "server/HttpHost.h"
#include "TestEngine.h"

namespace {
// Frames until the request has ended. The library notices silence some seconds late.
void await(TestEngine& e, const eng::AnyOp& request) {
  // Each round sleeps for 1 ms, so this waits at least 20 s of real time before it gives up, while
  // the engine's own clock advances by 1 ms a frame.
  for (int i = 0; i < 20000 && !request.done(); i++) {
    e.step(0.001);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  ASSERT_TRUE(request.done());
}

eng::HttpError failureOf(const std::string& url, const eng::FetchOptions& options = {}) {
  try {
    eng::fetch("GET", url, options);
  } catch (const eng::HttpError& e) {
    return e;
  }
  return {eng::HttpFailure::Aborted, "there was an answer"};
}

// As a host that is switched off: it doesn't even refuse to connect. Its queue is full.
class DeafHost {
 public:
  DeafHost() {
    // The port stays zero, so the system picks a free one, which getsockname then writes back into
    // the address.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* at = reinterpret_cast<sockaddr*>(&address);
    EXPECT_TRUE(bind(socket_, at, size) == 0 && listen(socket_, 0) == 0 && getsockname(socket_, at, &size) == 0);
    port = ntohs(address.sin_port);
    // Nobody accepts, so connections pile up until one can't be made. The exception is the
    // expected end of the loop.
    EXPECT_THROW(while (true) queue_.emplace_back().connect("127.0.0.1", port, 100), eng::SocketError);
  }
  ~DeafHost() { close(socket_); }
  int port = 0;

 private:
  const int socket_ = socket(AF_INET, SOCK_STREAM, 0);
  // Keeps the connections open as long as the host lives, so that the queue stays full.
  std::list<eng::Socket> queue_;
};
}  // namespace

TEST(Web, BringsAnswersAndTellsFailuresApart) {
  TestEngine e;
  HttpHost host;
  host.answer("/good", "\xe4\xbd\xa0\xe5\xa5\xbd");
  HostAnswer half(std::string(1000, 'x'));
  // The head arrives in full and the body breaks off in the middle, so the request ends with code
  // 200 and an error at once.
  half.breakAfter = 500;
  host.answer("/half", half);
  HostAnswer moved("", 302);
  moved.headers = {{"Location", "/good"}};
  host.answer("/moved", moved);
  HostAnswer astray("", 302);
  // A web address must not lead on to a local file, although get() reads such files when asked
  // directly. The code stays at 302.
  astray.headers = {{"Location", "file:///etc/hostname"}};
  host.answer("/astray", astray);
  HostAnswer round("", 302);
  // Leads to itself, so that the 3 allowed redirects are used up.
  round.headers = {{"Location", "/round"}};
  host.answer("/round", round);
  HostAnswer slow("late");
  slow.delay = 20;
  host.answer("/slow", slow);
  eng::replaceFile(eng::packagedDir() + "/a b.txt", "local");
  std::string local = eng::packagedDir() + "/a b.txt";

  struct {
    std::string url, body, error;
    int code;
  } cases[] = {
      {host.url("/good"), "\xe4\xbd\xa0\xe5\xa5\xbd", "", 200},
      {host.url("/moved"), "\xe4\xbd\xa0\xe5\xa5\xbd", "", 200},
      {host.url("/none"), "", "", 404},
      {host.url("/half"), "", "Error getting response stream", 200},
      {host.url("/astray"), "", "The address can't be used", 302},
      {host.url("/round"), "", "Error getting response stream", 302},
      {host.url("/slow"), "", "timed out", 0},
      {"http://no-such-host.invalid/", "", "NameResolutionFailure", 0},
      {"http://127.0.0.1:" + toText(eng::Listener().port()), "", "ConnectFailure (Connection refused)", 0},
      {local, "local", "", 0},
      {"file://" + local, "local", "", 0},
      {"file:///" + local + "?type=1", "local", "", 0},
      {"file://" + eng::packagedDir() + "/missing", "", "No such file", 0},
      {"", "", "No such file", 0},
  };
  std::vector<Ref<eng::WebRequest>> requests;
  // All requests start before the first is awaited, so their waits overlap. Their order must match
  // that of the cases, as the loop below pairs them by index.
  for (auto& c : cases) requests.push_back(eng::web().get(c.url, {.timeout = 1, .redirects = 3}));
  for (size_t i = 0; i < requests.size(); i++) {
    await(e, *requests[i]);
    auto& [url, body, error, code] = cases[i];
    EXPECT_EQ(requests[i]->text(), body) << url;
    EXPECT_TRUE(contains(requests[i]->error, error)) << url << ": " << requests[i]->error;
    EXPECT_EQ(requests[i]->netError, !error.empty()) << url << ": " << requests[i]->error;
    // A 404 is a complete answer: netError stays false and there is no expected error text, yet
    // the request has failed.
    EXPECT_EQ(requests[i]->failed(), !error.empty() || code == 404) << url;
    EXPECT_EQ(requests[i]->code, code) << url;
  }
}

TEST(Web, AnswersThatWouldFillTheMemoryFail) {
  TestEngine e;
  HttpHost host;
  // One answer sends 2000 bytes without announcing a length, the other announces 2^40 bytes and
  // sends one. So the limit has to hold for the bytes counted as well as for the length promised.
  HostAnswer endless(std::string(2000, 'x')), huge("x");
  endless.length = -1;
  huge.length = int64_t(1) << 40;
  host.answer("/endless", endless);
  host.answer("/huge", huge);
  for (const char* path : {"/endless", "/huge"}) {
    const auto request = eng::web().get(host.url(path), {.most = 1000});
    await(e, *request);
    // Joined with the error, the body must be empty: nothing of the part that did arrive is handed
    // out.
    EXPECT_EQ(request->error + request->body, "Error getting response stream (it is too long)") << path;
  }
  // No limit is passed here, so fetch must have one of its own.
  EXPECT_EQ(failureOf(host.url("/huge")).message(), "Error getting response stream (it is too long)");
  // The limit itself is still allowed: 2000 bytes pass a limit of 2000.
  const auto small = eng::web().get(host.url("/endless"), {.most = 2000});
  await(e, *small);
  EXPECT_EQ(small->body.size(), 2000u);
}

TEST(Web, OnlySilenceEndsALongAnswer) {
  TestEngine e;
  eng::web().silence = 1;
  practice::Port host(0);
  host.open([](const std::shared_ptr<eng::Socket>& socket) {
    char request[1000];
    const bool fallsSilent = contains(std::string(request, socket->read(request, sizeof request)), "/silent");
    socket->write("HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\n");
    // The slow answer takes 4 * 0.7 = 2.8 s, well over the allowed silence of 1, but no gap in it
    // is longer than 0.7 s. The silent one stops after 200 of its 400 bytes.
    for (int i = 0; i < (fallsSilent ? 2 : 4); i++) {
      socket->write(std::string(100, 'x'));
      std::this_thread::sleep_for(std::chrono::milliseconds(700));
    }
    // Holds the connection open until the client leaves; if it were closed here, the request would
    // end as broken off and not as timed out.
    if (fallsSilent) socket->read(request, 1);
  });
  const std::string address = "http://127.0.0.1:" + toText(host.number());
  const DeafHost deaf;
  const auto slow = eng::web().get(address + "/slow"), silent = eng::web().get(address + "/silent"),
             unheard = eng::web().get("http://127.0.0.1:" + toText(deaf.port));
  for (const auto& request : {slow, silent, unheard}) await(e, *request);
  EXPECT_EQ(slow->body.size(), 400u) << slow->error;
  EXPECT_EQ(silent->error, "The request timed out");
  EXPECT_EQ(unheard->error, "The request timed out");
}

TEST(Web, AnswersComeInOrderOfArrivalBetweenFrames) {
  TestEngine e;
  HttpHost host;
  for (int i = 0; i < 3; i++) {
    HostAnswer answer(std::to_string(i));
    // The answers are due after 1, 0.5 and 0 s, the reverse of the order in which they are asked
    // for.
    answer.delay = 1 - 0.5 * i;  // far apart, for a busy machine
    host.answer("/" + std::to_string(i), answer);
  }
  std::string order;
  // The request that unwanted holds at first loses this reference in the loop, while it is still
  // under way.
  Ref<eng::WebRequest> last, unwanted = eng::web().get(host.url("/2"));
  for (int i = 0; i < 3; i++) {
    last = eng::web().get(host.url("/" + std::to_string(i)));
    last->then([&](eng::AnyOp* op) { order += cast<eng::WebRequest>(op)->body; });
    // Request 0 is the slowest, so when it is done the other two have reported as well.
    if (i == 0) unwanted = last;
  }
  auto dropped = eng::web().get(host.url("/1"));
  dropped->then([&](eng::AnyOp*) { order += "dropped"; });
  // Its answer would be due after 0.5 s, before the wait below is over, so a callback that
  // survived dispose() would show up in the order.
  dropped->dispose();
  EXPECT_FALSE(last->done());
  std::this_thread::sleep_for(std::chrono::milliseconds(100));
  EXPECT_FALSE(last->done()) << "not before the next frame";
  await(e, *unwanted);
  EXPECT_EQ(order, "210");
}

TEST(Web, PostsInEveryForm) {
  TestEngine e;
  HttpHost host;
  // The host sends back what it received, so that one comparison covers method, content type and
  // body.
  host.answerRest(
      [](const HostRequest& r) { return HostAnswer(r.method + " " + r.header("Content-Type") + " " + r.body); });
  auto answer = [&](Ref<eng::WebRequest> request) {
    await(e, *request);
    return request->body;
  };
  auto url = host.url();
  // Fields keep the order given, z before a. A blank becomes %20 and not a plus, and other letters
  // are escaped byte by byte.
  EXPECT_EQ(answer(eng::web().post(url, {{"z", "a b&c"}, {"a", "\xc3\xa9"}})),
            "POST application/x-www-form-urlencoded z=a%20b%26c&a=%C3%A9");
  // Built with a count, as zero bytes would end a literal. The body must not be cut at them
  // either.
  std::string zeros(3, '\0');
  EXPECT_EQ(answer(eng::web().postBytes(url, zeros)), "POST application/octet-stream " + zeros);
  // The caller's header takes the place of the default type although it is written in lower case,
  // and the chunks arrive joined.
  EXPECT_EQ(answer(eng::web().postBytes(
                url, "{}", {.headers = {{"content-type", "text/json"}}, .expectContinue = true, .chunked = true})),
            "POST text/json {}");
  // The boundary differs from what a test could know, so only the text around it is compared.
  std::string form = answer(eng::web().postParts(url, {{"name", "value"}, {"file", "bytes", "a.log", "a/log"}}));
  EXPECT_TRUE(form.starts_with("POST multipart/form-data; boundary="));
  EXPECT_TRUE(contains(form, "name=\"file\"; filename=\"a.log\"\r\nContent-Type: a/log\r\n\r\nbytes\r\n"));
}

// The host closes the kept connection as a request with a body comes on it.
TEST(Web, SendsABodyOnce) {
  TestEngine e;
  // Atomic, because the host serves its sockets on another thread while this one steps the engine.
  std::atomic<int> bodies = 0;
  practice::Port host(0);
  host.open([&](const std::shared_ptr<eng::Socket>& socket) {
    char request[1000];
    while (const size_t size = socket->read(request, sizeof request)) {
      // Leaving the handler lets go of the socket without an answer. A client that tried again on
      // a new connection would raise the count to 2, and a report would be delivered twice.
      if (std::string_view(request, size).starts_with("POST")) return void(bodies++);
      socket->write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
    }
  });
  const std::string address = "http://127.0.0.1:" + toText(host.number());
  // Leaves behind an open connection, which the post then uses.
  await(e, *eng::web().get(address));
  const auto report = eng::web().postBytes(address, "it has crashed");
  await(e, *report);
  EXPECT_TRUE(report->failed());
  EXPECT_EQ(bodies, 1);
}

namespace {
class Reader : public eng::Component {
  CLASS(Reader, eng::Component);
  std::string got;
  // The address is taken by value: the routine goes on after the call's temporary string is gone,
  // so a reference would dangle.
  eng::Routine read(std::string url) {
    auto answer = co_await eng::web().get(url);
    got = answer->body;
  }
};
}  // namespace
DESCRIBE(Reader)

TEST(Web, IsAwaitedByRoutines) {
  TestEngine e;
  HttpHost host;
  host.answer("/a", "text");
  auto reader = eng::create("reader")->add<Reader>();
  auto routine = reader->run(reader->read(host.url("/a")));
  for (int i = 0; i < 1000 && routine.running(); i++) {
    e.step();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_EQ(reader->got, "text");
}

TEST(Fetch, BringsTheAnswerOrSaysWhyNot) {
  TestEngine e;
  HttpHost host;
  host.answer("/file", std::string(100000, 'x') + "end");
  HostAnswer endless("all");
  endless.length = -1;
  host.answer("/endless", endless);
  // HEAD tells the length, 100000 + 3, without bringing the body; a host that announces none gives
  // -1.
  EXPECT_EQ(eng::fetch("HEAD", host.url("/file")).length, 100003);
  EXPECT_EQ(eng::fetch("GET", host.url("/endless")).length, -1);
  EXPECT_EQ(eng::fetch("GET", host.url("/endless")).body, "all");
  eng::fetch("PUT", host.url("/file"), {.body = "stored"});
  EXPECT_EQ(host.requests().back().method + host.requests().back().body, "PUTstored");

  HostAnswer slow;
  slow.delay = 20;
  host.answer("/slow", slow);
  HostAnswer stuck("some");
  // Announces 100 bytes and sends 4, so the rest never comes.
  stuck.length = 100;
  host.answer("/stuck", stuck);
  HostAnswer forbidden("", 403);
  host.answer("/forbidden", forbidden);
  struct {
    std::string url, text;
    eng::HttpFailure kind;
  } cases[] = {
      {host.url("/none"), "(404) Not Found", eng::HttpFailure::Status},
      {host.url("/forbidden"), "403", eng::HttpFailure::Status},
      {host.url("/slow"), "timed out", eng::HttpFailure::Timeout},
      {host.url("/stuck"), "Error getting response stream", eng::HttpFailure::ReceiveFailure},
      {"http://no-such-host.invalid", "NameResolutionFailure", eng::HttpFailure::NameResolutionFailure},
      {"http://127.0.0.1:" + toText(eng::Listener().port()), "ConnectFailure", eng::HttpFailure::ConnectFailure},
      {"file:///etc/hostname", "The address can't be used", eng::HttpFailure::BadAddress},
  };
  for (auto& [url, text, kind] : cases) {
    // Unlike a request from eng::web(), fetch reports a bad status by throwing, and it refuses
    // file addresses.
    auto failure = failureOf(url, {.timeout = 0.2});
    EXPECT_EQ(failure.kind, kind) << url;
    EXPECT_TRUE(contains(failure.message(), text)) << failure.message();
  }
}

TEST(Fetch, GoesOnWhereAFileEnds) {
  TestEngine e;
  HttpHost host;
  host.answer("/file", std::string(100000, 'x') + "end");
  for (bool ranges : {true, false}) {
    // Without ranges the host sends the file from its start, and fetch has to skip the first 99999
    // bytes itself. Either way the caller sees 100003 - 99999 = 4 bytes and the same length in the
    // head.
    host.ranges = ranges;
    std::string rest;
    auto answer = eng::fetch("GET", host.url("/file"), {.from = 99999, .onChunk = [&](auto chunk, auto& head) {
                                                          EXPECT_EQ(head.length, 4);
                                                          rest += chunk;
                                                          return true;
                                                        }});
    EXPECT_EQ(rest, "xend") << ranges;
  }
  int chunks = 0;
  // Returning false ends the transfer after the first chunk without an error, and the length is
  // known all the same.
  auto probe = eng::fetch("GET", host.url("/file"), {.onChunk = [&](auto, auto&) { return chunks++, false; }});
  EXPECT_EQ(probe.length, 100003);
  EXPECT_EQ(chunks, 1);
  // What the chunk handler throws reaches the caller with its own type, not wrapped in an
  // HttpError.
  EXPECT_THROW(
      eng::fetch("GET", host.url("/file"), {.onChunk = [](auto, auto&) -> bool { throw FileError("Disk full"); }}),
      FileError);
}

TEST(Fetch, IsAbortedAtOnce) {
  HttpHost host;
  HostAnswer slow;
  slow.delay = 20;
  host.answer("/slow", slow);
  auto begin = std::chrono::steady_clock::now();
  std::atomic<bool> aborted = false;
  {
    TestEngine e;
    // The loop below waits until the request has reached the host, so the engine ends in the midst
    // of it. The flag is read after that, so the engine's end must also wait for the worker.
    eng::work([&] { aborted = failureOf(host.url("/slow")).kind == eng::HttpFailure::Aborted; });
    while (host.requests().empty()) std::this_thread::yield();
  }
  EXPECT_TRUE(aborted) << "by the end of the engine";

  TestEngine e;
  std::stop_source stop;
  // A second thread has to ask for the stop, as fetch blocks this one.
  std::thread stopper([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(30));
    stop.request_stop();
  });
  EXPECT_EQ(failureOf(host.url("/slow"), {.stop = stop.get_token()}).kind, eng::HttpFailure::Aborted);
  stopper.join();
  // Covers both aborts together; either would take far longer if it waited for the slow answer.
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(2));
}
